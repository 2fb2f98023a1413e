import { columns, distance, headings, nextTo, rows, type Heading, type Place } from './board'
import type { Mission } from './missions'
import type { Chance } from './questions'
import { mayEnter, newUnit, types, unitAt, type Kind, type Unit } from './units'

export interface Battle {
  readonly mission: Mission
  /** In the order in which they came. */
  units: Unit[]
  /** The tile that a tap shoots at. */
  target: Place
  score: number
  /** Counted from 1. */
  wave: number
  /** Enemies of this wave: all, sent so far, and still to destroy. */
  waveSize: number
  sent: number
  toDestroy: number
  /** Enemies that are still to come in the whole battle. */
  waiting: number
  /** Turns until the next one comes. */
  countdown: number
  outcome: 'won' | 'lost' | null
}

/** Milliseconds. */
export const turnLength = 500

const betweenArrivals = 5
const firstWave = 2
/** What a right answer takes from an enemy: more than any has. */
const answerDamage = 10

const castles: readonly Place[] = [1, 3, 5, 7].map((y) => ({ x: 0, y }))
/** In front of the castles first, then between them. */
const posts: readonly Place[] = [
  ...castles.map(({ y }) => ({ x: 1, y })),
  ...[0, 2, 4, 6, 8].map((y) => ({ x: 0, y })),
]

export function newBattle(mission: Mission): Battle {
  const defenders = Object.entries(mission.defenders).flatMap(([kind, count]) =>
    Array<Kind>(count).fill(kind as Kind),
  )
  return {
    mission,
    units: [
      ...castles.map((place) => newUnit([], 'hq', 'blue', place)),
      ...defenders.map((kind, index) => newUnit([], kind, 'blue', posts[index]!)),
    ],
    target: { x: 7, y: 4 },
    score: 0,
    wave: 1,
    waveSize: firstWave,
    sent: 0,
    toDestroy: firstWave,
    waiting: mission.enemies,
    countdown: betweenArrivals,
    outcome: null,
  }
}

/** Lets everybody move or fight once. Gives the units that were hit. */
export function takeTurn(battle: Battle, chance: Chance): Unit[] {
  if (battle.outcome) return []
  sweep(battle)
  const left = battle.units.filter(({ kind }) => kind === 'hq')
  const enemies = battle.units.some(({ side }) => side === 'red') || battle.waiting > 0
  if (left.length === 0 || !enemies) {
    battle.outcome = left.length > 0 ? 'won' : 'lost'
    return []
  }

  for (const unit of battle.units) unit.from = { x: unit.x, y: unit.y }
  send(battle, chance)
  const { units } = battle
  return units.flatMap((unit) => {
    if (unit.kind === 'hq') return []
    const opponent = opponentOf(unit, units)
    if (opponent) {
      unit.heading = opponent.heading
      return types[unit.kind].beats.includes(opponent.unit.kind) ? [hit(opponent.unit, 1)] : []
    }
    if (unit.side === 'red') advance(unit, left, battle.mission, chance)
    return []
  })
}

/** Destroys all enemies with this answer, and aims at the last of them. Gives those that were hit. */
export function answer(battle: Battle, number: number): Unit[] {
  const found = battle.units.filter(({ question }) => question?.result === number)
  const last = found.at(-1)
  if (last) battle.target = { x: last.x, y: last.y }
  return found.map((unit) => hit(unit, answerDamage))
}

/** Whoever stands on the target is hit, friend or enemy. */
function shootTarget(battle: Battle): Unit[] {
  const unit = unitAt(battle.units, battle.target)
  return unit ? [hit(unit, 1)] : []
}

/** How far from the middle of the board a tap still shoots, in tiles. */
export const middle = 100 / 64

/** A tap in the middle of the board shoots; beside it, the target goes one tile to that side. */
export function tap(battle: Battle, place: Place): Unit[] {
  const [dx, dy] = [place.x - columns / 2, place.y - rows / 2]
  if (Math.abs(dx) < middle && Math.abs(dy) < middle) return shootTarget(battle)
  const next = nextTo(battle.target, towards(dx, dy))
  if (next.x >= 0 && next.x < columns && next.y >= 0 && next.y < rows) battle.target = next
  return []
}

function hit(unit: Unit, damage: number): Unit {
  unit.power -= damage
  return unit
}

/** Takes away what is destroyed, and counts the enemies among it. */
function sweep(battle: Battle) {
  for (const { kind, side, power } of battle.units) {
    if (power > 0 || side === 'blue') continue
    battle.toDestroy--
    battle.score += types[kind].strength
  }
  battle.units = battle.units.filter(({ power }) => power > 0)
}

/** Begins the next wave, or sends the next enemy of this one when it is time. */
function send(battle: Battle, chance: Chance) {
  if (battle.toDestroy === 0) {
    battle.wave++
    battle.waveSize += 2
    battle.sent = 0
    battle.toDestroy = battle.waveSize
    battle.countdown = betweenArrivals
  } else if (battle.sent < battle.waveSize && battle.waiting > 0 && battle.countdown-- === 0) {
    const { kinds, asks } = battle.mission
    const place = { x: columns - 1, y: chance(rows) }
    battle.units.push(newUnit(battle.units, drawKind(kinds, chance), 'red', place, asks(chance)))
    battle.waiting--
    battle.sent++
    battle.countdown = betweenArrivals
  }
}

function drawKind(kinds: Mission['kinds'], chance: Chance): Kind {
  const lots = Object.entries(kinds).flatMap(([kind, count]) => Array<Kind>(count).fill(kind as Kind))
  return lots[chance(lots.length)]!
}

/** The first of the four tiles around it on which the other side stands. */
function opponentOf(unit: Unit, units: readonly Unit[]): { unit: Unit; heading: Heading } | undefined {
  for (const heading of headings) {
    const other = unitAt(units, nextTo(unit, heading))
    if (other && other.side !== unit.side) return { unit: other, heading }
  }
  return undefined
}

/** One tile nearer to the nearest castle, or anywhere when the way is barred. */
function advance(enemy: Unit, castles: readonly Unit[], { map }: Mission, chance: Chance) {
  const nearest = castles.reduce((best, castle) =>
    distance(enemy, castle) < distance(enemy, best) ? castle : best,
  )
  enemy.heading = towards(nearest.x - enemy.x, nearest.y - enemy.y)
  while (!mayEnter(enemy.kind, map, nextTo(enemy, enemy.heading))) enemy.heading = chance(4) as Heading
  Object.assign(enemy, nextTo(enemy, enemy.heading))
}

function towards(dx: number, dy: number): Heading {
  if (Math.abs(dx) > Math.abs(dy)) return dx < 0 ? 0 : 2
  return dy < 0 ? 1 : 3
}
