import { computed, ref, shallowRef, watch, type ShallowRef } from 'vue'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { shareSession, type Session } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { bare, withEvaluated, type Exerciser } from './exerciser'
import { follow, lessonOf, readNews, type News, type Result } from './lesson'

export const bundleId = 'org.kestwold.Exerciser'

/** Alone; the one who shares her exercises; or one of those who play them. */
export type Role = 'alone' | 'teacher' | 'pupil'

/** Exercises on their way to the others, and results on their way back. */
export function useSharing(exerciser: ShallowRef<Exerciser>, onAlone: () => void) {
  const role = ref<Role>('alone')
  const others = shallowRef<Peer[]>([])
  const results = shallowRef<Result[]>([])
  let session: Session<{ user: Peer; content: unknown }> | null = null
  let palette: PresencePalette | null = null
  /** The exercise whose share button has opened the page to the others; null shares all. */
  let first: number | null = null
  /** Whose lists are obeyed. Who is the eldest may change later; the teacher doesn't. */
  let teacher: string | null = null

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

  function hear(news: News | null, from: Peer) {
    if (!news) return
    if (news.action === 'result') {
      const isMine = exerciser.value.exercises.some(({ id, shared }) => shared && id === news.result.id)
      if (role.value !== 'teacher' || !isMine) return
      const isSame = ({ id, user }: Result) => id === news.result.id && user.networkId === from.networkId
      results.value = [...results.value.filter((result) => !isSame(result)), news.result]
      return
    }
    teacher ??= session?.eldest ?? null
    if (role.value !== 'pupil' || from.networkId !== teacher) return
    switch (news.action) {
      case 'init':
      case 'update':
        exerciser.value = follow(exerciser.value, news.data.shared_exercises)
        return
      case 'init_evaluation':
        exerciser.value = { ...exerciser.value, mode: news.data.mode }
        return
      case 'update_evaluation':
        exerciser.value = withEvaluated(exerciser.value, news.data.evaluation_exercises)
    }
  }

  // Once for each change that the others can see. Their pictures make a text of megabytes, so it waits for it.
  const lesson = computed(() =>
    role.value === 'teacher' ? JSON.stringify(lessonOf(exerciser.value.exercises)) : '',
  )
  watch(lesson, () => tell({ action: 'update', data: { shared_exercises: lessonNow() } }), { flush: 'post' })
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
      session = shareSession<{ user: Peer; content: unknown }>({
        bundleId,
        palette,
        onShared(host) {
          role.value = host ? 'teacher' : 'pupil'
          if (!host) return
          share(first === null ? exerciser.value.exercises.map(({ id }) => id) : [first])
        },
        onAlone() {
          first = null
          onAlone()
        },
        onMessage: ({ user, content }) => hear(readNews(content, user), user),
        onUser({ user, move }) {
          const without = others.value.filter(({ networkId }) => networkId !== user.networkId)
          others.value = move === 1 ? [...without, user] : without
          if (move !== 1 || role.value !== 'teacher') return
          tell({ action: 'init', data: { shared_exercises: lessonNow() } })
          if (exerciser.value.mode !== 'real') return
          tell({ action: 'init_evaluation', data: { mode: 'real' } })
          if (exerciser.value.evaluated.length) tellGraded()
        },
      })
    },

    /** The first exercise that is shared opens the page to the others. */
    share(id: number, shared: boolean) {
      if (role.value === 'teacher') return share([id], shared)
      first = id
      palette?.share()
    },

    /** All work on the same exercises now, and don't see what is right. */
    evaluate() {
      exerciser.value = { ...exerciser.value, mode: 'real' }
      grade()
      tell({ action: 'init_evaluation', data: { mode: 'real' } })
    },

    tellResult: (result: Omit<Result, 'user'>) =>
      tell({ action: 'result', result: { user: session!.me!, ...result } }),
  }
}
