import { fields } from 'vorla-web/kit/checks'
import { takeTurns } from 'vorla-web/kit/turns'
import type { Peer } from 'vorla-web/peer'
import { isAnswer, readCounts, readPoll, readResults, type Answer } from './poll'
import { clear, type Classroom, type Line } from './room'

/** A child's page: it shows what the teacher asks, and answers. */
export function attend(room: Classroom, line: Line) {
  /** What the teacher has left with this child in case her own page is lost. */
  let hostContext: unknown = null
  let askedAt: unknown
  const turns = takeTurns(() => line.send('restore-host', { hostContext }))

  function takePlace(data: unknown) {
    const { to, activePoll, activePollStatus, realTimeResults, counts, handRaised, answer, ...rest } =
      fields(data)
    if (!Array.isArray(to) || !to.includes(line.session?.me?.networkId)) return
    const poll = readPoll(activePoll)
    // The teacher may have two pages open, and ask on the other one.
    if (!poll && room.activePoll) return
    room.activePoll = poll
    room.status =
      poll && (activePollStatus === 'running' || activePollStatus === 'finished') ? activePollStatus : ''
    room.realTimeResults = realTimeResults === true
    room.counts = readCounts(counts) ?? room.counts
    if (typeof handRaised === 'boolean') room.handRaised = handRaised
    if (poll && isAnswer(answer, poll)) room.answer = answer
    hostContext ??= rest['hostContext']
    askedAt = rest['askedAt']
  }

  const heard: Record<string, (data: unknown) => void> = {
    'init-new': takePlace,
    'init-existing': takePlace,
    'start-poll'(data) {
      const poll = readPoll(fields(data)['activePoll'])
      if (!poll) return
      clear(room, 'running')
      room.activePoll = poll
      askedAt = fields(data)['askedAt']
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
      line.send('vote-submitted', { answer, askedAt })
    },

    raiseHand(raised: boolean) {
      room.handRaised = raised
      line.send('hand-raise-switched', { value: raised })
    },

    /** What the teacher says. */
    hear(action: string, data: unknown) {
      if (Object.hasOwn(heard, action)) heard[action]!(data)
    },

    /** One of the children gives her back what she left; who came while she was away has nothing for her. */
    teacherCame(teacher: Peer) {
      clear(room, '')
      turns.answer(teacher, line.session!, !!hostContext)
    },

    leaveItToOthers: turns.keepSilent,
  }
}
