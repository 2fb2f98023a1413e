import { fields } from 'vorla-web/kit/checks'
import { isAnswer, readCounts, readPoll, readResults, type Answer } from './poll'
import { clear, type Classroom, type Line } from './room'

/** So long each child leaves it to the one before her, whose tablet may be asleep. */
const patience = 2500

/** A child's page: it shows what the teacher asks, and answers. */
export function attend(room: Classroom, line: Line) {
  /** What the teacher has left with this child in case her own page is lost. */
  let hostContext: unknown = null
  let turn: ReturnType<typeof setTimeout> | undefined

  function takePlace(data: unknown) {
    const { to, activePoll, activePollStatus, realTimeResults, counts, handRaised, answer, ...rest } =
      fields(data)
    if (!Array.isArray(to) || !to.includes(line.session?.me?.networkId)) return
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

  const heard: Record<string, (data: unknown) => void> = {
    'init-new': takePlace,
    'init-existing': takePlace,
    'start-poll'(data) {
      const poll = readPoll(fields(data)['activePoll'])
      if (!poll) return
      clear(room, 'running')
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
    'clear-poll': () => clear(room, ''),
    'update-host-context': (data) => (hostContext = fields(data)['hostContext']),
  }

  return {
    vote(answer: Answer) {
      if (room.status !== 'running' || room.answer !== null) return
      room.answer = answer
      line.send('vote-submitted', { answer })
    },

    raiseHand(raised: boolean) {
      room.handRaised = raised
      line.send('hand-raise-switched', { value: raised })
    },

    /** What the teacher says. */
    hear(action: string, data: unknown) {
      if (Object.hasOwn(heard, action)) heard[action]!(data)
    },

    /** Who has been here longest gives her back what she left; the next one does if nothing comes. */
    teacherCame() {
      clear(room, '')
      clearTimeout(turn)
      line.session?.members((users) => {
        const place = users.findIndex(({ networkId }) => networkId === line.session?.me?.networkId)
        // Who came while she was away has nothing for her, and waits for those who may wake up.
        const wait = place * patience * (hostContext ? 1 : 4)
        turn = setTimeout(() => line.send('restore-host', { hostContext }), wait)
      })
    },

    /** Another child has given the teacher her things. */
    leaveItToOthers: () => clearTimeout(turn),
  }
}
