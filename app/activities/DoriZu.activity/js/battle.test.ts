import { describe, expect, it } from 'vitest'
import { answer, newBattle, takeTurn, tap, turnLength, type Battle } from './battle'
import { missions, type Mission } from './missions'
import { newUnit, type Kind, type Side, type Unit } from './units'

/** The same numbers in each run. */
function dice(seed: number) {
  return (count: number) => {
    seed = (seed * 48_271) % 2_147_483_647
    return Math.floor((seed / 2_147_483_647) * count)
  }
}

const mission = (id: string): Mission => missions.find((each) => each.id === id)!

/** Answers the enemy that is nearest to the castles, every so many seconds, until the battle is over. */
function play(mission: Mission, seconds: number, seed: number) {
  const battle = newBattle(mission)
  const chance = dice(seed)
  const waves: number[] = []
  for (let turn = 1; !battle.outcome; turn++) {
    takeTurn(battle, chance)
    waves[battle.wave - 1] = battle.sent
    const [first] = battle.units
      .filter(({ question, power }) => question && power > 0)
      .sort((one, other) => one.x - other.x)
    if (first && turn % ((seconds * 1000) / turnLength) === 0) answer(battle, first.question!.result)
  }
  return { battle, waves }
}

describe.each(missions)('$id', (mission) => {
  it('is won with an answer every three seconds', () => {
    for (const seed of [1, 22, 333, 4444]) expect(play(mission, 3, seed).battle.outcome).toBe('won')
  })

  it('is lost without answers, once the castles have fallen', () => {
    const { battle } = play(mission, Infinity, 5)
    expect(battle.outcome).toBe('lost')
    expect(battle.units.filter(({ kind }) => kind === 'hq')).toEqual([])
  })
})

it('sends its enemies in waves, one every three seconds', () => {
  const { battle, waves } = play(mission('Type'), 1, 7)
  expect(waves).toEqual([2, 4, 6, 8, 2])
  expect(battle.score).toBeGreaterThanOrEqual(22 * 2)

  const fresh = newBattle(mission('Type'))
  const arrivals: number[] = []
  for (let turn = 1; turn <= 20; turn++) {
    takeTurn(fresh, dice(3))
    if (fresh.sent > arrivals.length) arrivals.push(turn)
  }
  expect(arrivals).toEqual([6, 12])
})

it('places the defenders in front of the castles, then between them', () => {
  const places = newBattle(mission('TDN')).units.map(({ kind, x, y }) => `${kind} ${x},${y}`)
  expect(places).toEqual([
    ...['hq 0,1', 'hq 0,3', 'hq 0,5', 'hq 0,7'],
    ...['tank 1,1', 'tank 1,3', 'tank 1,5', 'tank 1,7'],
    ...['soldier 0,0', 'soldier 0,2', 'soldier 0,4', 'soldier 0,6'],
  ])
})

/** A battle with one castle far away, and only these units. */
function meeting(...units: [Kind, Side, x: number, y: number, result?: number][]): Battle {
  const battle = newBattle(mission('ADD5'))
  battle.units = units.map(([kind, side, x, y, result]) =>
    newUnit([], kind, side, { x, y }, result === undefined ? null : { tag: '?', result }),
  )
  battle.units.push(newUnit([], 'hq', 'blue', { x: 0, y: 0 }))
  return battle
}

const neverAsked = () => {
  throw new Error('Nothing is left to chance here')
}
const powers = ({ units }: Battle) => units.map(({ power }: Unit) => power)

describe('a fight', () => {
  it.each<[Kind, Kind, number, number]>([
    ['soldier', 'tank', 0, 2],
    ['soldier', 'helo', 0, 1],
    ['helo', 'canon', 2, 2],
    ['tank', 'tank', 1, 1],
  ])('between a red %s and a blue %s', (red, blue, redPower, bluePower) => {
    const battle = meeting([red, 'red', 8, 4], [blue, 'blue', 7, 4])
    takeTurn(battle, neverAsked)
    expect(powers(battle).slice(0, 2)).toEqual([redPower, bluePower])
    expect(battle.units[0]).toMatchObject({ x: 8, heading: 0 })
  })

  it('makes the enemies stay that can harm nobody there', () => {
    const battle = meeting(['tank', 'red', 8, 4], ['canon', 'blue', 7, 4])
    takeTurn(battle, neverAsked)
    expect(powers(battle).slice(0, 2)).toEqual([1, 3])
    expect(battle.units[0]!.x).toBe(8)
  })
})

describe('an answer', () => {
  it('destroys all who ask for it, and counts them once', () => {
    const battle = meeting(['canon', 'red', 9, 2, 5], ['soldier', 'red', 12, 6, 5], ['tank', 'red', 12, 7, 4])
    expect(answer(battle, 5)).toHaveLength(2)
    expect(answer(battle, 5)).toHaveLength(2)
    expect(answer(battle, 9)).toEqual([])
    expect(battle.target).toEqual({ x: 12, y: 6 })
    takeTurn(battle, neverAsked)
    expect(battle).toMatchObject({ score: 4, wave: 2 })
    expect(battle.units).toHaveLength(2)
  })
})

describe('a tap', () => {
  it('in the middle shoots at whoever stands on the target', () => {
    const battle = meeting(['tank', 'blue', 7, 4])
    expect(tap(battle, { x: 8.9, y: 3.1 })).toEqual([battle.units[0]])
    expect(battle.units[0]!.power).toBe(1)
    battle.target = { x: 3, y: 3 }
    expect(tap(battle, { x: 7.5, y: 4.5 })).toEqual([])
  })

  it.each([
    [
      { x: 2, y: 5 },
      { x: 6, y: 4 },
    ],
    [
      { x: 14, y: 3 },
      { x: 8, y: 4 },
    ],
    [
      { x: 9.5, y: 6.5 },
      { x: 7, y: 5 },
    ], // as far to the side as down
    [
      { x: 7, y: 0.2 },
      { x: 7, y: 3 },
    ],
  ])('at %o moves the target to %o', (place, target) => {
    const battle = meeting()
    tap(battle, place)
    expect(battle.target).toEqual(target)
  })

  it('never moves the target off the board', () => {
    const battle = meeting()
    battle.target = { x: 0, y: 8 }
    tap(battle, { x: 0, y: 4.5 })
    tap(battle, { x: 7.5, y: 9 })
    expect(battle.target).toEqual({ x: 0, y: 8 })
  })
})

it('lets an enemy in beside another that stands at the edge, and both go on', () => {
  const battle = meeting(['soldier', 'red', 14, 3])
  const late = newUnit(battle.units, 'soldier', 'red', { x: 14, y: 3 })
  expect(late.x).toBe(15)
  battle.units.push(late)
  takeTurn(battle, neverAsked)
  expect(battle.units.map(({ x }) => x)).toEqual([13, 0, 14])
})
