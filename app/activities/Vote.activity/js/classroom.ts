import { shallowReactive } from 'vue'
import { fields, isText } from 'vorla-web/kit/checks'
import type { Session } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import type { UserChange } from 'vorla-web/presence'
import {
  isAnswer,
  noCounts,
  readCounts,
  readHistory,
  readPoll,
  readPolls,
  readResults,
  type Answer,
  type Counts,
  type EndedPoll,
  type Poll,
} from './poll'

export interface Message {
  user: Peer
  content: unknown
}

/** "no-host": this child waits for the teacher herself. */
export type Status = '' | 'running' | 'finished' | 'no-host'

export interface Pupil extends Peer {
  readonly handRaised: boolean
  /** Null as long as she hasn't answered. */
  readonly answer: Answer | null
}

export interface Classroom {
  /** Whether this page is the teacher's: the one who has opened it to the others. */
  teaching: boolean
  polls: readonly Poll[]
  history: readonly EndedPoll[]
  /** Children who have answered see the results grow. */
  realTimeResults: boolean
  /** A poll ends by itself when everybody has answered. */
  autoStop: boolean

  activePoll: Poll | null
  status: Status
  counts: Counts
  /** Only the teacher's page knows them; those who answered and left stay until the poll is over. */
  pupils: ReadonlyMap<string, Pupil>

  /** What this child has done. */
  answer: Answer | null
  handRaised: boolean
}

type Line = Pick<Session<Message>, 'me' | 'owner' | 'eldest' | 'send' | 'members'>

/** Children who come together get one message: with photos it is long. */
const gathering = 150
/** What only helps after a mishap comes when nobody waits for an answer. */
const quiet = 500

/** One teacher asks, everybody else answers. All that the pages of a class know and tell each other. */
export function openClassroom(now = Date.now) {
  const room = shallowReactive<Classroom>({
    teaching: true,
    polls: [],
    history: [],
    realTimeResults: false,
    autoStop: false,
    activePoll: null,
    status: '',
    counts: noCounts,
    pupils: new Map(),
    answer: null,
    handRaised: false,
  })
  let line: Line | null = null
  let firstPollCompleted = false
  /** What the teacher has left with this child in case her own page is lost. */
  let hostContext: unknown = null
  let newcomers: string[] = []
  let contextTimer: ReturnType<typeof setTimeout> | undefined

  const send = (action: string, data?: object) => line?.send({ content: { action, data } })
  const answers = () => [...room.pupils.values()].flatMap(({ answer }) => (answer === null ? [] : [answer]))

  // The teacher's page

  /** The children keep what would be lost with the teacher's page. */
  function keepContext() {
    clearTimeout(contextTimer)
    contextTimer = setTimeout(() => {
      const { polls, realTimeResults, autoStop, history } = room
      const hostContext = {
        id: line?.me?.networkId,
        polls,
        realTimeResults,
        autoStop,
        history: withoutCopies(history, polls),
      }
      send('update-host-context', { hostContext })
    }, quiet)
  }

  const situation = () => ({
    activePoll: room.activePoll,
    activePollStatus: room.status,
    realTimeResults: room.realTimeResults,
    hostContext: { id: line?.me?.networkId },
  })

  function greetNewcomers() {
    send('init-new', { to: newcomers, ...situation() })
    newcomers = []
    keepContext()
  }

  const resultsSoFar = () => ({ answers: answers(), counts: room.counts })

  function shareResults() {
    const results = resultsSoFar()
    room.activePoll = { ...room.activePoll!, results }
    send('update-results', { results })
    return results
  }

  /** Whenever somebody answers, comes or goes. */
  function count() {
    if (room.status !== 'running') return
    room.counts = { answersCount: answers().length, usersCount: room.pupils.size }
    send('update-counts', { counts: room.counts })
    if (room.autoStop && room.counts.answersCount === room.counts.usersCount) stopPoll()
    else if (room.realTimeResults) shareResults()
  }

  function seat(pupil: Pupil) {
    room.pupils = new Map(room.pupils).set(pupil.networkId, pupil)
  }

  function dismiss(isGone: (pupil: Pupil) => boolean) {
    room.pupils = new Map([...room.pupils].filter(([, pupil]) => !isGone(pupil)))
  }

  function startPoll(id: number) {
    const poll = room.polls.find((poll) => poll.id === id)
    if (!poll || room.status === 'running') return
    room.activePoll = poll
    room.status = 'running'
    room.counts = { answersCount: 0, usersCount: room.pupils.size }
    send('start-poll', { activePoll: poll })
  }

  function stopPoll() {
    if (room.status !== 'running') return
    const results = shareResults()
    room.history = [...room.history, { ...room.activePoll!, results, endTime: now() }]
    if (!firstPollCompleted) room.autoStop = true
    firstPollCompleted = true
    room.status = 'finished'
    send('stop-poll')
    keepContext()
  }

  /** All results, also those of a question that still runs: the bell may ring before the teacher ends it. */
  function historySoFar(): readonly EndedPoll[] {
    if (!room.teaching || room.status !== 'running' || answers().length === 0) return room.history
    return [...room.history, { ...room.activePoll!, results: resultsSoFar(), endTime: now() }]
  }

  /** The teacher is back at her list, and everybody waits for the next question. */
  function clearPoll() {
    room.activePoll = null
    room.status = ''
    send('clear-poll')
    room.pupils = new Map(
      [...room.pupils].map(([id, pupil]) => [id, { ...pupil, answer: null, handRaised: false }]),
    )
    room.counts = { answersCount: 0, usersCount: room.pupils.size }
    line?.members((users) => {
      const present = new Set(users.map(({ networkId }) => networkId))
      dismiss(({ networkId, answer }) => answer === null && !present.has(networkId))
      count()
    })
  }

  function switchRealTime() {
    room.realTimeResults = !room.realTimeResults
    send('switch-real-time', { realTimeResults: room.realTimeResults })
    if (room.realTimeResults && room.status === 'running') shareResults()
  }

  function greet(user: Peer) {
    const known = room.pupils.get(user.networkId)
    if (known) {
      const { handRaised, answer } = known
      const own = { counts: room.counts, handRaised, ...(answer !== null && { answer }) }
      return send('init-existing', { to: [user.networkId], ...situation(), ...own })
    }
    seat({ ...user, handRaised: false, answer: null })
    if (newcomers.length === 0) setTimeout(greetNewcomers, gathering)
    newcomers.push(user.networkId)
    count()
  }

  const fromPupils: Record<string, (data: unknown, pupil: Pupil) => void> = {
    'vote-submitted'(data, pupil) {
      const { answer } = fields(data)
      if (room.status !== 'running' || pupil.answer !== null || !isAnswer(answer, room.activePoll!)) return
      seat({ ...pupil, answer })
      count()
    },
    'hand-raise-switched'(data, pupil) {
      const { value } = fields(data)
      if (typeof value === 'boolean') seat({ ...pupil, handRaised: value })
    },
  }

  // A child's page

  function wait(status: Status) {
    room.activePoll = null
    room.status = status
    room.answer = null
    room.handRaised = false
  }

  function takePlace(data: unknown) {
    const { to, activePoll, activePollStatus, realTimeResults, counts, handRaised, answer, ...rest } =
      fields(data)
    if (!Array.isArray(to) || !to.includes(line?.me?.networkId)) return
    const poll = readPoll(activePoll)
    room.activePoll = poll
    room.status =
      poll && (activePollStatus === 'running' || activePollStatus === 'finished') ? activePollStatus : ''
    room.realTimeResults = realTimeResults === true
    room.counts = readCounts(counts) ?? room.counts
    if (typeof handRaised === 'boolean') room.handRaised = handRaised
    if (poll && isAnswer(answer, poll)) room.answer = answer
    hostContext ??= rest['hostContext']
  }

  const fromTeacher: Record<string, (data: unknown) => void> = {
    'init-new': takePlace,
    'init-existing': takePlace,
    'start-poll'(data) {
      const poll = readPoll(fields(data)['activePoll'])
      if (!poll) return
      wait('running')
      room.activePoll = poll
    },
    'switch-real-time': (data) => (room.realTimeResults = fields(data)['realTimeResults'] === true),
    'update-counts': (data) => (room.counts = readCounts(fields(data)['counts']) ?? room.counts),
    'update-results'(data) {
      const poll = room.activePoll
      const results = poll && readResults(fields(data)['results'], poll)
      if (results) room.activePoll = { ...poll, results }
    },
    'stop-poll': () => room.activePoll && (room.status = 'finished'),
    'clear-poll': () => wait(''),
    'update-host-context': (data) => (hostContext = fields(data)['hostContext']),
  }

  const isOwner = ({ networkId }: Peer) => networkId === line?.owner

  /** The teacher's page was closed, and she has come back to the class: one of the children returns her things. */
  function takeBack(data: unknown) {
    const { polls, history, realTimeResults, autoStop } = fields(fields(data)['hostContext'])
    room.polls = readPolls(polls) ?? room.polls
    room.history = polls ? readHistory(withCopies(history, room.polls)) : room.history
    room.realTimeResults = realTimeResults === true
    room.autoStop = autoStop === true
    firstPollCompleted = room.history.length > 0
    wait('')
    room.teaching = true
    line?.members((users) =>
      users.filter((user) => !isOwner(user) && !room.pupils.has(user.networkId)).forEach(greet),
    )
  }

  return {
    room,
    startPoll,
    stopPoll,
    historySoFar,
    clearPoll,
    keepContext,
    switchRealTime,

    vote(answer: Answer) {
      if (room.status !== 'running' || room.answer !== null) return
      room.answer = answer
      send('vote-submitted', { answer })
    },

    raiseHand(raised: boolean) {
      room.handRaised = raised
      send('hand-raise-switched', { value: raised })
    },

    connect: (session: Line) => void (line = session),

    /** This page has come to answer: until the teacher speaks, it waits for her. */
    attend() {
      room.teaching = false
      room.status = 'no-host'
    },

    receive({ user, content }: Message) {
      const { action, data } = fields(content)
      if (!isText(action, 40)) return
      if (room.teaching) {
        const pupil = room.pupils.get(user.networkId)
        if (pupil && Object.hasOwn(fromPupils, action)) fromPupils[action]!(data, pupil)
      } else if (isOwner(user)) {
        if (Object.hasOwn(fromTeacher, action)) fromTeacher[action]!(data)
      } else if (
        action === 'restore-host' &&
        line?.me &&
        isOwner(line.me) &&
        user.networkId === line.eldest
      ) {
        takeBack(data)
      }
    },

    userChanged({ user, move }: UserChange) {
      if (room.teaching) {
        if (move === 1) return greet(user)
        dismiss(({ networkId, answer }) => networkId === user.networkId && answer === null)
        count()
      } else if (isOwner(user)) {
        wait(move === 1 ? '' : 'no-host')
        // Who has been here longest has what the teacher left, if anybody has.
        if (move === 1 && line?.me?.networkId === line?.eldest) send('restore-host', { hostContext })
      }
    },

    /** The network is gone. */
    disconnected() {
      if (!room.teaching) wait('no-host')
    },
  }
}

export type Lesson = ReturnType<typeof openClassroom>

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
