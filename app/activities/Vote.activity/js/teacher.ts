import { fields } from 'vorla-web/kit/checks'
import type { Peer } from 'vorla-web/peer'
import type { UserChange } from 'vorla-web/presence'
import { isAnswer, readHistory, readPolls, type EndedPoll, type Poll } from './poll'
import { clear, type Classroom, type Line, type Pupil } from './room'

/** Children who come together get one message: with photos it is long. */
const gathering = 150
/** What only helps after a mishap comes when nobody waits for an answer. */
const quiet = 500

/** The teacher's page: it asks, counts, and greets who comes. */
export function teach(room: Classroom, line: Line, now: () => number) {
  let firstPollCompleted = false
  let newcomers: string[] = []
  /** Each answer names it: one that comes late doesn't count when the next question is on, or the same one again. */
  let askedAt = 0
  let contextTimer: ReturnType<typeof setTimeout> | undefined

  const answers = () => [...room.pupils.values()].flatMap(({ answer }) => (answer === null ? [] : [answer]))
  const resultsSoFar = () => ({ answers: answers(), counts: room.counts })

  /** All results, also those of a question that still runs: the bell may ring before the teacher ends it. */
  function historySoFar(): readonly EndedPoll[] {
    if (!room.teaching || room.status !== 'running' || answers().length === 0) return room.history
    return [...room.history, { ...room.activePoll!, results: resultsSoFar(), endTime: now() }]
  }

  /** The children keep what would be lost with the teacher's page. */
  function keepContext() {
    clearTimeout(contextTimer)
    contextTimer = setTimeout(handOver, quiet)
  }

  function handOver() {
    const { polls, realTimeResults, autoStop } = room
    const hostContext = {
      id: line.session?.me?.networkId,
      polls,
      realTimeResults,
      autoStop,
      history: withoutCopies(historySoFar(), polls),
    }
    line.send('update-host-context', { hostContext })
  }

  /** The teacher's page was closed, and she has come back to the class: one of the children returns her things. */
  function takeBack(data: unknown) {
    const { polls, history, realTimeResults, autoStop } = fields(fields(data)['hostContext'])
    room.polls = readPolls(polls) ?? room.polls
    room.history = polls ? readHistory(withCopies(history, room.polls)) : room.history
    room.realTimeResults = realTimeResults === true
    room.autoStop = autoStop === true
    firstPollCompleted = room.history.length > 0
    clear(room, '')
    room.teaching = true
    welcome()
  }

  /** Children may have waited for her. */
  function welcome() {
    const { session } = line
    session?.members((users) =>
      users
        .filter(({ networkId }) => networkId !== session.owner && !room.pupils.has(networkId))
        .forEach(greet),
    )
  }

  function shareResults() {
    const results = resultsSoFar()
    room.activePoll = { ...room.activePoll!, results }
    line.send('update-results', { results })
    return results
  }

  /** Whenever somebody answers, comes or goes. */
  function count() {
    if (room.status !== 'running') return
    room.counts = { answersCount: answers().length, usersCount: room.pupils.size }
    line.send('update-counts', { counts: room.counts })
    if (room.autoStop && room.counts.answersCount === room.counts.usersCount) stopPoll()
    else if (room.realTimeResults) shareResults()
  }

  function startPoll(id: number) {
    const poll = room.polls.find((poll) => poll.id === id)
    if (!poll || room.status === 'running') return
    room.activePoll = poll
    room.status = 'running'
    room.counts = { answersCount: 0, usersCount: room.pupils.size }
    askedAt = now()
    line.send('start-poll', { activePoll: poll, askedAt })
  }

  function stopPoll() {
    if (room.status !== 'running') return
    const results = shareResults()
    room.history = [...room.history, { ...room.activePoll!, results, endTime: now() }]
    if (!firstPollCompleted) room.autoStop = true
    firstPollCompleted = true
    room.status = 'finished'
    line.send('stop-poll')
    keepContext()
  }

  /** The teacher is back at her list, and everybody waits for the next question. */
  function clearPoll() {
    room.activePoll = null
    room.status = ''
    line.send('clear-poll')
    room.pupils = new Map(
      [...room.pupils].map(([id, pupil]) => [id, { ...pupil, answer: null, handRaised: false }]),
    )
    room.counts = { answersCount: 0, usersCount: room.pupils.size }
    line.session?.members((users) => {
      const present = new Set(users.map(({ networkId }) => networkId))
      dismiss(({ networkId, answer }) => answer === null && !present.has(networkId))
      count()
    })
  }

  function seat(pupil: Pupil) {
    room.pupils = new Map(room.pupils).set(pupil.networkId, pupil)
  }

  function dismiss(isGone: (pupil: Pupil) => boolean) {
    room.pupils = new Map([...room.pupils].filter(([, pupil]) => !isGone(pupil)))
  }

  const situation = () => ({
    activePoll: room.activePoll,
    activePollStatus: room.status,
    askedAt,
    realTimeResults: room.realTimeResults,
    hostContext: { id: line.session?.me?.networkId },
  })

  function greet(user: Peer) {
    const known = room.pupils.get(user.networkId)
    if (known) {
      const { handRaised, answer } = known
      const own = { counts: room.counts, handRaised, ...(answer !== null && { answer }) }
      return line.send('init-existing', { to: [user.networkId], ...situation(), ...own })
    }
    seat({ ...user, handRaised: false, answer: null })
    if (newcomers.length === 0) setTimeout(greetNewcomers, gathering)
    newcomers.push(user.networkId)
    count()
  }

  function greetNewcomers() {
    line.send('init-new', { to: newcomers, ...situation() })
    newcomers = []
    keepContext()
  }

  const heard: Record<string, (data: unknown, pupil: Pupil) => void> = {
    'vote-submitted'(data, pupil) {
      const { answer, askedAt: asked = askedAt } = fields(data)
      const isOpen = room.status === 'running' && asked === askedAt
      if (!isOpen || pupil.answer !== null || !isAnswer(answer, room.activePoll!)) return
      seat({ ...pupil, answer })
      count()
    },
    'hand-raise-switched'(data, pupil) {
      const { value } = fields(data)
      if (typeof value === 'boolean') seat({ ...pupil, handRaised: value })
    },
  }

  return {
    startPoll,
    stopPoll,
    clearPoll,
    keepContext,
    takeBack,
    welcome,

    historySoFar,

    /** She may have pressed stop by mistake, in the middle of a question. */
    leave: () => room.teaching && room.status === 'running' && handOver(),

    switchRealTime() {
      room.realTimeResults = !room.realTimeResults
      line.send('switch-real-time', { realTimeResults: room.realTimeResults })
      if (room.realTimeResults && room.status === 'running') shareResults()
    },

    hear(action: string, data: unknown, { networkId }: Peer) {
      const pupil = room.pupils.get(networkId)
      if (pupil && Object.hasOwn(heard, action)) heard[action]!(data, pupil)
    },

    userChanged({ user, move }: UserChange) {
      if (move === 1) return greet(user)
      dismiss(({ networkId, answer }) => networkId === user.networkId && answer === null)
      count()
    },
  }
}

/** A question that was asked ten times has its photos once. */
const withoutCopies = (history: readonly EndedPoll[], polls: readonly Poll[]): Partial<EndedPoll>[] =>
  history.map((ended) => {
    const { image, options, ...rest } = ended
    const poll = polls.find(({ id }) => id === ended.id)
    return {
      ...rest,
      ...(image !== poll?.image && { image }),
      ...(options?.join() !== poll?.options?.join() && { options }),
    }
  })

const withCopies = (history: unknown, polls: readonly Poll[]): unknown =>
  Array.isArray(history)
    ? history.map((ended) => {
        const { image, options } = polls.find(({ id }) => id === fields(ended)['id']) ?? {}
        return { image, options, ...fields(ended) }
      })
    : history
