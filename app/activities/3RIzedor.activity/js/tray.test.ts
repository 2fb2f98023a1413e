import { describe, expect, it } from 'vitest'
import { boards } from './boards'
import { anySpin, anyTurn, type Die } from './die'
import { readDie } from './reading'
import { kinds, type Kind } from './solids'
import { stepLength, Tray } from './tray'

const die = (kind: Kind, id: string): Die => ({
  id,
  kind,
  look: 'numbers',
  colour: '#ff0000',
  ink: '#ffffff',
  spin: anySpin(),
})

/** Gives the seconds until all dice lie still. */
function waitForRest(tray: Tray): number {
  let steps = 0
  while (!tray.atRest && steps < 10_000) {
    tray.step()
    steps++
  }
  return (steps * stepLength) / 1000
}

function trayWithTen(friction: number): Tray {
  const tray = new Tray()
  tray.friction = friction
  for (let i = 0; i < 10; i++) tray.drop(die(kinds[i % 6]!, `${i}`), i * 3 - 14, 14, anyTurn())
  return tray
}

const readAll = (tray: Tray) => tray.dice.map(({ id, kind }) => readDie(kind, tray.pose(id).turn))

describe.each(Object.entries(boards))('on the board "%s"', (_, { friction }) => {
  it('ten dice from one point lie still within eight seconds, inside the walls', () => {
    const tray = trayWithTen(friction)
    waitForRest(tray)
    tray.throwAll(anyTurn)
    expect(tray.atRest).toBe(false)
    expect(waitForRest(tray)).toBeLessThanOrEqual(8.01)
    for (const { id } of tray.dice) {
      const { x, y, z } = tray.pose(id).position
      expect(Math.max(Math.abs(x), Math.abs(z))).toBeLessThan(15)
      expect(y).toBeGreaterThan(0.5)
    }
  })
})

it('dice come back as they lay, and what was in the air falls', () => {
  const tray = trayWithTen(1)
  waitForRest(tray)
  const again = new Tray()
  for (const one of tray.dice) again.lay(one, tray.pose(one.id))
  waitForRest(again)
  expect(readAll(again)).toEqual(readAll(tray))

  again.lay(die('icosa', 'high'), { position: { x: 0, y: 9, z: 0 }, turn: { x: 0, y: 0, z: 0, w: 1 } })
  expect(again.atRest).toBe(false)
  waitForRest(again)
  expect(again.pose('high').position.y).toBeLessThan(4)
})

it('a die falls when the one below it is taken away', () => {
  const tray = new Tray()
  const flat = { x: 0, y: 0, z: 0, w: 1 }
  tray.lay(die('cube', 'low'), { position: { x: 0, y: 1.1, z: 0 }, turn: flat })
  tray.lay(die('cube', 'high'), { position: { x: 0, y: 3.1, z: 0 }, turn: flat })
  waitForRest(tray)
  expect(tray.pose('high').position.y).toBeGreaterThan(3)
  tray.take('low')
  waitForRest(tray)
  expect(tray.pose('high').position.y).toBeCloseTo(1.1, 1)
})

it('on a tilted device a die slides down, unless the board holds it', () => {
  for (const [friction, slope, slides] of [
    [0.1, 9.81, true],
    [1, 3, false],
  ] as const) {
    const tray = new Tray()
    tray.friction = friction
    tray.lay(die('cube', 'one'), { position: { x: 0, y: 1.1, z: 0 }, turn: { x: 0, y: 0, z: 0, w: 1 } })
    expect(tray.tilt([slope, -9.81, 0])).toBe(true)
    waitForRest(tray)
    expect(tray.pose('one').position.x > 5).toBe(slides)
    expect(tray.tilt([slope, -9.81, 0])).toBe(false)
  }
})

it('one d4 thrown again and again shows every number', () => {
  const tray = new Tray()
  tray.drop({ ...die('tetra', 'one'), spin: [0.1, 0.1, 0.1] }, 0, 0, anyTurn())
  const seen = new Set<number | null>()
  for (let i = 0; i < 60; i++) {
    tray.throwAll(anyTurn)
    waitForRest(tray)
    seen.add(readAll(tray)[0]!)
  }
  expect([...seen].sort()).toEqual([1, 2, 3, 4])
})
