import { computed, ref, shallowRef, watch, type ShallowRef } from 'vue'
import { getDatastoreObject } from 'vorla-web/activity/activity'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { shareSession, type Session } from 'vorla-web/kit/session'
import { takeTurns } from 'vorla-web/kit/turns'
import type { Peer } from 'vorla-web/peer'
import { say } from 'vorla-web/texts'
import type { Exercise } from './exercises'
import { bare, inEvaluation, withEvaluated, withoutClass, type Exerciser } from './exerciser'
import { follow, lessonOf, readNews, type News, type Result } from './lesson'
import { keepResults, keptResults } from './lostclass'

export const bundleId = 'org.kestwold.Exerciser'

/** Results may hold photos: a whole class doesn't tell them in the same moment. */
const spread = 3000

/** Alone; the one who shares her exercises; or one of those who play them. */
export type Role = 'alone' | 'teacher' | 'pupil'

/**
 * Exercises on their way to the others, and results on their way back. `onNothing`: this page has waited in vain
 * for the exercises of others.
 */
export function useSharing(exerciser: ShallowRef<Exerciser>, onNothing: () => void) {
  const role = ref<Role>('alone')
  const others = shallowRef<Peer[]>([])
  const results = shallowRef<Result[]>([])
  let session: Session<{ user: Peer; content: unknown }> | null = null
  let palette: PresencePalette | null = null
  /** The exercise whose share button has opened the page to the others; null shares all. */
  let first: number | null = null
  /** The teacher has come back with an empty page. She tells nothing before a child has told her what all have. */
  const returning = ref(false)
  const turns = takeTurns(tellLesson)
  /** What this child has reached: a teacher who comes back has lost it. */
  const reached = new Map<number, Omit<Result, 'user'>>()
  let teacherCame = false

  const tell = (content: News) => session?.send({ content })

  function share(ids: readonly number[], shared = true) {
    const { exercises } = exerciser.value
    const next = exercises.map((one) => (ids.includes(one.id) ? { ...one, shared, run_all: false } : one))
    exerciser.value = { ...exerciser.value, exercises: next }
    // A page that is open to others always has something for them.
    if (next.length && !next.some((one) => one.shared)) return share(next.map(({ id }) => id))
    if (exerciser.value.mode === 'real') grade()
  }

  /** All that the others see belongs to the evaluation. */
  function grade() {
    const shared = exerciser.value.exercises.filter((one) => one.shared)
    exerciser.value = withEvaluated(exerciser.value, shared)
  }

  /** All work on the same exercises now, and don't see what is right. */
  function evaluate() {
    exerciser.value = inEvaluation(exerciser.value)
    grade()
    tell({ action: 'init_evaluation', data: { mode: 'real' } })
  }

  const isTeacher = ({ networkId }: Peer) => networkId === session?.owner
  const hasLesson = () => exerciser.value.exercises.some(({ shared }) => shared)

  function hear(news: News | null, from: Peer) {
    if (!news) return
    if (news.action === 'init' || news.action === 'update') turns.keepSilent()
    if (role.value === 'teacher') hearPupil(news, from)
    // Who comes while the teacher is away takes what a classmate has.
    else if (isTeacher(from) || !(hasLesson() || others.value.some(isTeacher))) hearTeacher(news)
  }

  function hearPupil(news: News, from: Peer) {
    if (news.action === 'result') {
      const isMine = exerciser.value.exercises.some(({ id, shared }) => shared && id === news.result.id)
      if (!isMine) return
      const isSame = ({ id, user }: Result) => id === news.result.id && user.networkId === from.networkId
      results.value = [...results.value.filter((result) => !isSame(result)), news.result]
    } else if (news.action === 'update' && returning.value) takeBack(news.data.shared_exercises)
    // The evaluation has gone on while she was away.
    else if (news.action === 'init_evaluation' && exerciser.value.mode === '') evaluate()
  }

  function takeBack(lesson: readonly Exercise[]) {
    if (lesson.length) exerciser.value = follow(exerciser.value, lesson)
    else onNothing()
    returning.value = false
    share([])
  }

  function hearTeacher(news: News) {
    switch (news.action) {
      case 'init':
      case 'update':
        exerciser.value = follow(exerciser.value, news.data.shared_exercises)
        if (teacherCame) setTimeout(() => reached.forEach(tellResult), Math.random() * spread)
        teacherCame = false
        return
      case 'init_evaluation':
        exerciser.value = inEvaluation(exerciser.value)
        return
      case 'update_evaluation':
        exerciser.value = withEvaluated(exerciser.value, news.data.evaluation_exercises)
    }
  }

  const tellResult = (result: Omit<Result, 'user'>) =>
    tell({ action: 'result', result: { user: session!.me!, ...result } })

  /** The teacher comes back, or somebody comes while she is away. */
  function answer(newcomer: Peer) {
    if (isTeacher(newcomer)) teacherCame = true
    else if (others.value.some(isTeacher)) return
    turns.answer(newcomer, session!, hasLesson())
  }

  function tellLesson() {
    if (exerciser.value.mode === 'real') tell({ action: 'init_evaluation', data: { mode: 'real' } })
    tell({ action: 'update', data: { shared_exercises: lessonNow() } })
  }

  // Once for each change that the others can see. Their pictures make a text of megabytes, so it waits for it.
  const lesson = computed(() =>
    role.value === 'teacher' && !returning.value ? JSON.stringify(lessonNow()) : '',
  )
  watch(lesson, (now) => now && tell({ action: 'update', data: { shared_exercises: lessonNow() } }), {
    flush: 'post',
  })
  const lessonNow = () => lessonOf(exerciser.value.exercises)

  const graded = computed(() =>
    role.value === 'teacher' && exerciser.value.mode === 'real'
      ? exerciser.value.evaluated.map(({ id }) => id).join()
      : '',
  )
  watch(graded, (ids) => ids && tellGraded(), { flush: 'post' })
  const tellGraded = () =>
    tell({
      action: 'update_evaluation',
      data: { evaluation_exercises: exerciser.value.evaluated.map(bare) },
    })

  return {
    role,
    /** Those who have joined. */
    others,
    results,

    connect(button: PresencePalette) {
      palette = button
      const entry = () => String(getDatastoreObject().objectId)
      results.value = keptResults(entry())
      // She may have pressed stop by mistake, and come back to those who are still there.
      window.addEventListener(
        'pagehide',
        () => role.value === 'teacher' && keepResults(session!.id!, results.value),
      )
      palette.lostText = () => say(role.value === 'pupil' ? 'teacherLost' : 'classLost')
      session = shareSession<{ user: Peer; content: unknown }>({
        bundleId,
        palette,
        comesBack: true,
        onShared(opened) {
          const isMe = ({ networkId }: Peer) => networkId === session!.me?.networkId
          role.value = opened || isTeacher(session!.me!) ? 'teacher' : 'pupil'
          returning.value = role.value === 'teacher' && !opened
          if (role.value === 'teacher') results.value = [...results.value, ...keptResults(session!.id!)]
          session!.members((users) => (others.value = users.filter((user) => !isMe(user))))
          if (opened) share(first === null ? exerciser.value.exercises.map(({ id }) => id) : [first])
        },
        onAlone() {
          first = null
          onNothing()
        },
        onClosed() {
          if (role.value !== 'teacher') return
          role.value = 'alone'
          keepResults(entry(), results.value)
          exerciser.value = withoutClass(exerciser.value)
        },
        onMessage: ({ user, content }) => hear(readNews(content, user), user),
        onUser({ user, move }) {
          const without = others.value.filter(({ networkId }) => networkId !== user.networkId)
          others.value = move === 1 ? [...without, user] : without
          if (role.value === 'pupil' && move === 1) answer(user)
          // The last child who could have given her the exercises back has gone.
          if (returning.value && others.value.length === 0) takeBack([])
          if (move !== 1 || role.value !== 'teacher' || returning.value) return
          session!.welcome(() => {
            if (exerciser.value.mode === 'real') {
              tell({ action: 'init_evaluation', data: { mode: 'real' } })
              if (exerciser.value.evaluated.length) tellGraded()
            }
            return { content: { action: 'init', data: { shared_exercises: lessonNow() } } satisfies News }
          })
        },
      })
    },

    /** The first exercise that is shared opens the page to the others. */
    share(id: number, shared: boolean) {
      if (role.value === 'teacher') return share([id], shared)
      first = id
      palette?.share()
    },

    evaluate,

    tellResult(result: Omit<Result, 'user'>) {
      reached.set(result.id, result)
      tellResult(result)
    },
  }
}
