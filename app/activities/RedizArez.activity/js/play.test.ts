import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { fromParcel, toParcel, type News } from './messages'
import { parts } from './parts'
import { Play, type Screen } from './play'
import { usualSeat } from './saved'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A child's page, with everything that it told her. */
function page(joins = false) {
  const said: string[] = []
  const seen: (string | null)[] = []
  const screen: Screen = {
    seat: usualSeat,
    show: async () => true,
    dress: () => {},
    lookAt: ({ mesh }) => seen.push(mesh),
    lookAtAll: () => seen.push(null),
    say: (key) => said.push(key),
    ask: (key, name) => said.push(`${key} ${name}`),
    silence: () => {},
    label: (name) => said.push(name),
    update: () => {},
  }
  return { play: new Play(screen, joins), said, seen, screen }
}

const wanted = (said: string[]) => {
  const name = said.findLast((text) => text.startsWith('FindThe'))!.split(' ')[1]
  return parts.body.find((part) => part.name === name)!.mesh
}
const other = (mesh: string) => parts.body.find((part) => part.mesh !== mesh)!.mesh

it('keeps the old body when another one can’t be had, and asks for it again at the next press', async () => {
  const { play, said, screen } = page()
  await play.show('body')
  const come = screen.show
  screen.show = () => Promise.reject(new Error('lost'))
  await play.chooseModel('organs')
  expect([play.model, said]).toEqual(['body', ['BodyMissing']])
  screen.show = come
  await play.chooseModel('organs')
  expect(play.model).toBe('organs')
})

it('shows every part once, then the whole body', () => {
  const { play, seen } = page()
  play.chooseMode(1)
  vi.advanceTimersByTime(3000 * parts.body.length)
  expect(seen.at(-1)).toBeNull()
  expect(seen.slice(0, -1).toSorted()).toEqual(parts.body.map(({ mesh }) => mesh).toSorted())
  expect(vi.getTimerCount()).toBe(0)
})

it('asks one question at a time, helps after three wrong answers, and asks nothing after it was left', () => {
  const { play, said } = page()
  play.chooseMode(2)
  const mesh = wanted(said)
  for (let i = 0; i < 3; i++) play.press(other(mesh))
  expect(said.at(-1)).toMatch(/^RemindYou/)
  play.press(mesh)
  play.press(mesh)
  vi.advanceTimersByTime(2000)
  expect(said.filter((text) => text.startsWith('FindThe'))).toHaveLength(2)

  play.press(wanted(said))
  play.chooseMode(0)
  said.length = 0
  vi.advanceTimersByTime(60_000)
  expect(said).toEqual([])
})

/** Several pages on one line: the first of them leads. */
function classroom(...names: string[]) {
  const room = names.map((name) => ({ name, ...page() }))
  const join = (child: (typeof room)[number]) =>
    child.play.share({
      get led() {
        return room[0] !== child
      },
      me: { name: child.name, colorvalue: { stroke: '#000000', fill: '#ffffff' } },
      tell(news: News) {
        for (const one of room) {
          const isOwn = one === child
          if (isOwn && news.action !== 'paint') continue
          const heard = fromParcel(JSON.parse(JSON.stringify(toParcel(news))), one.play.wanted)
          expect(heard, news.action).not.toBeNull()
          one.play.hear(heard!, isOwn)
        }
      },
    })
  room.forEach(join)
  for (const { play } of room)
    for (const { name } of room) play.addPlayer({ name, colorvalue: { stroke: '#000000', fill: '#ffffff' } })
  return room
}

it('counts the points of all, and goes on when the leader leaves', () => {
  const room = classroom('Ada', 'Bo', 'Cy')
  const [ada, bo, cy] = room as [(typeof room)[0], (typeof room)[0], (typeof room)[0]]
  ada.play.chooseMode(2)
  expect(wanted(bo.said)).toBe(wanted(ada.said))
  bo.play.press(wanted(bo.said))
  cy.play.press(wanted(cy.said)) // too late
  vi.advanceTimersByTime(2000)
  const scores = () => Object.fromEntries(cy.play.players.map(([name, score]) => [name, score]))
  expect(scores()).toEqual({ Ada: 0, Bo: 1, Cy: 0 })

  const question = wanted(cy.said)
  room.shift()
  bo.play.takeOver()
  expect(wanted(cy.said)).toBe(question)
  cy.play.press(question)
  vi.advanceTimersByTime(2000)
  expect(scores()).toEqual({ Ada: 0, Bo: 1, Cy: 1 })
  expect(wanted(cy.said)).not.toBe(question)
  expect(wanted(bo.said)).toBe(wanted(cy.said))
})

it('gives newcomers the paint, the body and the open question, and disturbs nobody else', async () => {
  const room = classroom('Ada', 'Bo')
  const [ada, bo] = room as [(typeof room)[0], (typeof room)[0]]
  ada.play.press('head')
  await ada.play.chooseModel('organs')
  ada.play.press('heart')
  ada.play.chooseMode(2)
  const asked = bo.said.length
  const cy = { name: 'Cy', ...page(true) }
  room.push(cy)
  cy.play.share({ led: true, me: { name: 'Cy', colorvalue: ada.play.players[0]![2] }, tell: () => {} })
  cy.play.hear({ action: 'switchModel', model: 'organs' }) // for somebody who came just before her
  ada.play.welcome()
  await vi.advanceTimersByTimeAsync(0)
  expect([cy.play.model, cy.play.mode, cy.play.paints]).toEqual(['organs', 2, ada.play.paints])
  expect(cy.said.at(-1)).toBe(ada.said.at(-1))
  expect(bo.said).toHaveLength(asked)
})

it('shows the same colour to two who paint a part at the same moment', () => {
  const said: { by: Play; news: News }[] = []
  const children = ['rgb(255, 0, 0)', 'rgb(0, 0, 255)'].map((colour) => {
    const { play } = page()
    const me = { name: colour, colorvalue: { stroke: '#000000', fill: '#ffffff' } }
    play.share({ led: false, me, tell: (news) => said.push({ by: play, news }) })
    play.colour = colour
    return play
  })
  for (const play of children) play.press('head')
  for (const { by, news } of said) for (const play of children) play.hear(news, play === by)
  for (const { paints } of children) expect(paints.body).toEqual([['head', 'rgb(0, 0, 255)']])
})

it('asks everybody about the same body, but nobody about one that she doesn’t have', async () => {
  const room = classroom('Ada', 'Bo')
  const [ada, bo] = room as [(typeof room)[0], (typeof room)[0]]
  await ada.play.show('body')
  await bo.play.show('body')
  ada.play.chooseMode(2)
  await ada.play.chooseModel('organs')
  await ada.play.chooseModel('skeleton')
  expect(bo.said.at(-1)).toBe(ada.said.at(-1))

  const come = bo.screen.show
  bo.screen.show = () => Promise.reject(new Error('lost'))
  await ada.play.chooseModel('organs')
  await vi.advanceTimersByTimeAsync(0)
  expect([bo.play.model, bo.said.at(-1)]).toEqual(['skeleton', 'BodyMissing'])
  bo.screen.show = come
  ada.play.press(parts.organs[0]!.mesh)
  await vi.advanceTimersByTimeAsync(2000)
  expect([bo.play.model, bo.said.at(-1)]).toEqual(['organs', ada.said.at(-1)])
})
