import { expect, it } from 'vitest'
import { openNeighbourhood, peerFrom, type Visitor } from './presence'

const pair = { stroke: '#005FE4', fill: '#FF2B34' }
const peer = (name: string) => ({ name, networkId: `id-${name}`, colorvalue: pair })

/** A neighbourhood whose visitors write down what they hear: a number for the type, and what matters of the data. */
function village() {
  const neighbourhood = openNeighbourhood()
  const visit = (name: string) => {
    const heard: string[] = []
    const visitor: Visitor = {
      peer: peer(name),
      send(frame) {
        const { type, data } = JSON.parse(frame.toString())
        heard.push(
          type === 7 ? `7 ${data.move > 0 ? '+' : '-'}${data.user.name}` : `${type} ${JSON.stringify(data)}`,
        )
      },
    }
    neighbourhood.arrive(visitor)
    return {
      ask(frame: unknown) {
        neighbourhood.receive(visitor, frame)
        return JSON.parse(heard.findLast((line) => !line.startsWith('7'))?.slice(2) ?? 'null')
      },
      go: () => neighbourhood.depart(visitor),
      hear: () => heard.splice(0).map((line) => (/^[24] /.test(line) ? line[0] : line)),
      isSharing: () => neighbourhood.isSharing(visitor),
    }
  }
  return visit
}

it('tells the members who comes and goes, each in the order that pages wait for', () => {
  const visit = village()
  const [ada, bo, cleo] = [visit('Ada'), visit('Bo'), visit('Cleo')]
  const group = ada.ask({ type: 2, activityId: 'org.example.Chess' })
  expect(ada.hear()).toEqual(['7 +Ada', '2'])

  expect(bo.ask({ type: 4, group })).toBeDefined()
  expect(bo.hear()).toEqual(['4', '7 +Bo'])
  expect(ada.hear()).toEqual(['7 +Bo'])

  ada.ask({ type: 8, group, data: 'a' })
  bo.ask({ type: 8, group, data: { b: [1, null] } })
  cleo.ask({ type: 8, group, data: 'not a member' })
  expect([ada.hear(), bo.hear(), cleo.hear()]).toEqual([
    ['8 "a"', '8 {"b":[1,null]}'],
    ['8 "a"', '8 {"b":[1,null]}'],
    [],
  ])

  ada.go()
  expect(bo.hear()).toEqual(['7 -Ada'])
  bo.ask({ type: 5, group })
  expect([bo.hear(), bo.isSharing()]).toEqual([[`5 {"id":"${group}"}`], false])
  expect(cleo.ask({ type: 3 })).toEqual([])
})

it('lists users, shared activities and their members', () => {
  const visit = village()
  const [ada, bo] = [visit('Ada'), visit('Bo')]
  visit('Ada')
  expect(ada.ask({ type: 1 })).toEqual([peer('Ada'), peer('Bo')])

  const group = ada.ask({ type: 2, activityId: 'org.example.Chess' })
  const other = bo.ask({ type: 2, activityId: 'org.example.Paint' })
  bo.ask({ type: 4, group })
  const record = {
    id: group,
    activityId: 'org.example.Chess',
    colorvalue: pair,
    owner: 'id-Ada',
    users: ['id-Ada', 'id-Bo'],
  }
  expect(ada.ask({ type: 3 })).toEqual([
    record,
    { ...record, id: other, activityId: 'org.example.Paint', owner: 'id-Bo', users: ['id-Bo'] },
  ])

  // The sharer comes back: she has nothing yet, so another one is first.
  ada.go()
  const again = visit('Ada')
  again.ask({ type: 4, group })
  expect(again.ask({ type: 3 })[0].users).toEqual(['id-Bo', 'id-Ada'])
  expect(bo.ask({ type: 9, group })).toEqual([peer('Bo'), peer('Ada')])
})

it('greets a child again whose old connection is not yet known to be broken', () => {
  const visit = village()
  const [ada, bo] = [visit('Ada'), visit('Bo')]
  const group = ada.ask({ type: 2, activityId: 'org.example.Chess' })
  bo.ask({ type: 4, group })
  ada.hear()

  visit('Cleo').ask({ type: 4, group })
  ada.hear()
  const again = visit('Bo')
  expect(again.ask({ type: 4, group }).users).toEqual(['id-Ada', 'id-Cleo', 'id-Bo'])
  expect([again.hear(), ada.hear()]).toEqual([
    ['4', '7 +Bo'],
    ['7 -Bo', '7 +Bo'],
  ])
  bo.go()
  expect(ada.hear()).toEqual([])
  again.go()
  expect(ada.hear()).toEqual(['7 -Bo'])
})

it('keeps the order that all know when a child closes the newer one of her two pages', () => {
  const visit = village()
  const [ada, bo, cleo] = [visit('Ada'), visit('Bo'), visit('Cleo')]
  const group = ada.ask({ type: 2, activityId: 'org.example.Chess' })
  bo.ask({ type: 4, group })
  const second = visit('Ada')
  second.ask({ type: 4, group })
  second.go()
  expect(cleo.ask({ type: 4, group }).users).toEqual(['id-Bo', 'id-Ada', 'id-Cleo'])
})

it('passes over what it does not know', () => {
  const ada = village()('Ada')
  for (const frame of [
    null,
    7,
    [],
    {},
    { type: 0 },
    { type: 12 },
    { type: '1' },
    { type: 2 },
    { type: 4, group: 'x' },
    { type: 8, group: '__proto__' },
  ]) {
    ada.ask(frame)
  }
  expect(ada.hear()).toEqual([])
  expect([null, 'x', {}, { networkId: 5 }, { networkId: '' }].map(peerFrom)).toEqual(Array(5).fill(null))
  expect(
    peerFrom({ ...peer('Ada'), colorvalue: { stroke: '"/><script>', fill: 5 }, token: 'secret' }),
  ).toEqual({
    ...peer('Ada'),
    colorvalue: { stroke: '#010101', fill: '#FFFFFF' },
  })
})
