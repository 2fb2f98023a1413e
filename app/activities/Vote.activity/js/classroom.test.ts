import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Peer } from 'vorla-web/peer'
import { openClassroom } from './classroom'
import { defaultPolls } from './poll'
import type { Message } from './room'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const peer = (name: string): Peer => ({
  networkId: name,
  name,
  colorvalue: { stroke: '#000000', fill: '#ffffff' },
})

let time = 1000

/** A network as the server makes it: everybody hears the others, in one order. */
function school() {
  let seats: { user: Peer; lesson: ReturnType<typeof openClassroom> }[] = []
  let owner: string | null = null
  /** Her tablet is still there, but hears nothing. */
  let asleep = ''

  const others = (user: Peer) => seats.filter((seat) => seat.user !== user && seat.user.networkId !== asleep)

  return {
    come(name: string) {
      const user = peer(name)
      const lesson = openClassroom(() => time)
      lesson.room.polls = defaultPolls((key) => key)
      if (owner) lesson.attend()
      owner ??= name
      lesson.connect({
        me: user,
        owner,
        get present() {
          return seats.map(({ user }) => user.networkId)
        },
        send: (message) =>
          others(user).forEach(({ lesson }) =>
            lesson.receive({ ...JSON.parse(JSON.stringify(message)), user }),
          ),
        members: (callback) => callback(seats.map(({ user }) => user)),
      })
      seats.push({ user, lesson })
      others(user).forEach(({ lesson }) => lesson.userChanged({ user, move: 1 }))
      vi.runAllTimers()
      return lesson
    },
    go(name: string) {
      seats = seats.filter(({ user }) => user.networkId !== name)
      others(peer(name)).forEach(({ lesson }) => lesson.userChanged({ user: peer(name), move: -1 }))
    },
    fallAsleep: (name: string) => (asleep = name),
  }
}

const [yesNo, , , , animals] = [0, 1, 2, 3, 4]

it('asks everybody, and counts who comes late', () => {
  const { come, go } = school()
  const teacher = come('Ms Bell')
  const ada = come('Ada')
  expect(ada.room.status).toBe('')
  teacher.startPoll(animals)
  const bo = come('Bo')
  expect([ada.room.activePoll, bo.room.activePoll].map((poll) => poll?.options?.length)).toEqual([6, 6])

  ada.vote(0)
  ada.vote(3)
  bo.vote(6) // no such animal
  expect(bo.room.counts).toEqual({ answersCount: 1, usersCount: 2 })
  go('Ada')
  const adaAgain = come('Ada')
  expect(adaAgain.room).toMatchObject({ status: 'running', answer: 0 })
  expect(bo.room.answer).toBe(6) // Ada's answer is hers alone

  const kept = [teacher, bo].map((lesson) => lesson.historySoFar())
  expect(kept).toMatchObject([[{ results: { answers: [0] } }], []])
  teacher.stopPoll()
  expect(bo.room.activePoll!.results!.answers).toEqual([0])
  expect(teacher.room.history).toMatchObject([{ endTime: 1000, results: { answers: [0] } }])
  expect(teacher.room.autoStop).toBe(true)
})

it('ends a poll once when all have answered, whatever comes later', () => {
  const { come, go } = school()
  const teacher = come('Ms Bell')
  const [ada, bo] = [come('Ada'), come('Bo')]
  teacher.room.autoStop = true
  teacher.startPoll(yesNo)
  bo.raiseHand(true)
  expect(teacher.room.pupils.get('Bo')!.handRaised).toBe(true)
  ada.vote(false)
  bo.vote(true)
  expect([ada, bo, teacher].map(({ room }) => room.status)).toEqual(Array(3).fill('finished'))
  go('Bo')
  come('Cy').vote(true)
  teacher.stopPoll()
  expect(teacher.room.history).toHaveLength(1)

  teacher.clearPoll()
  expect([...teacher.room.pupils.keys()]).toEqual(['Ada', 'Cy'])
  expect(ada.room).toMatchObject({ status: '', activePoll: null, answer: null })
})

it('counts an answer that was late for no other question', () => {
  const { come } = school()
  const teacher = come('Ms Bell')
  const ada = come('Ada')
  teacher.startPoll(yesNo)
  let late: Message
  vi.spyOn(teacher, 'receive').mockImplementationOnce((message) => void (late = message))
  ada.vote(true)
  teacher.stopPoll()
  teacher.clearPoll()

  time++
  teacher.startPoll(yesNo)
  teacher.receive(late!)
  expect(teacher.room.counts.answersCount).toBe(0)
  ada.vote(false)
  expect(teacher.room.history.map(({ results }) => results.answers)).toEqual([[], [false]])
})

it('gives the teacher everything back when she returns', () => {
  const { come, go } = school()
  const teacher = come('Ms Bell')
  const [ada, bo] = [come('Ada'), come('Bo')]
  teacher.room.polls = [{ ...teacher.room.polls[animals]!, question: 'Which one?' }]
  teacher.startPoll(animals)
  teacher.stopPoll()
  teacher.clearPoll()
  teacher.startPoll(animals)
  vi.runAllTimers()
  go('Ms Bell')
  expect([ada, bo].map(({ room }) => [room.status, room.teaching])).toEqual(Array(2).fill(['no-host', false]))

  const again = come('Ms Bell')
  expect(again.room).toMatchObject({
    teaching: true,
    status: '',
    autoStop: true,
    polls: [{ question: 'Which one?' }],
    history: [{ question: 'Which one?', options: Array(6).fill(expect.any(String)) }],
  })
  again.startPoll(animals)
  bo.vote(2)
  expect(ada.room).toMatchObject({ status: 'running', counts: { answersCount: 1, usersCount: 2 } })
})

it('gives the class back although the eldest child’s tablet sleeps, or nobody is left', () => {
  const { come, go, fallAsleep } = school()
  come('Ms Bell').startPoll(yesNo)
  come('Ada')
  come('Bo')
  fallAsleep('Ada')
  go('Ms Bell')
  expect(come('Ms Bell').room.teaching).toBe(true)

  go('Bo')
  go('Ms Bell')
  const again = come('Ms Bell')
  expect(again.room.teaching).toBe(false)
  go('Ada')
  expect(again.room).toMatchObject({ teaching: true, polls: Array(5).fill(expect.any(Object)) })
})

it('keeps the question when another page of the teacher, on which she asks nothing, greets who comes', () => {
  const { come } = school()
  const teacher = come('Ms Bell')
  teacher.startPoll(yesNo)
  const ada = come('Ada')
  ada.receive({
    user: peer('Ms Bell'),
    content: { action: 'init-new', data: { to: ['Ada'], activePoll: null } },
  })
  ada.vote(true)
  expect(teacher.room.counts.answersCount).toBe(1)
})

it('takes orders from nobody but the teacher', () => {
  const { come } = school()
  const teacher = come('Ms Bell')
  const [ada, bo] = [come('Ada'), come('Bo')]
  bo.room.teaching = true
  bo.startPoll(yesNo)
  bo.stopPoll()
  expect([teacher.room.status, ada.room.status]).toEqual(['', ''])
  const forged = { action: 'restore-host', data: { hostContext: { polls: [], history: [] } } }
  ada.receive({ user: peer('Bo'), content: forged })
  teacher.receive({ user: peer('Ada'), content: forged })
  expect(ada.room.teaching).toBe(false)
  expect(teacher.room.polls).toHaveLength(5)
})
