import { pose, type Fraction } from './fraction'
import { isOnMark, radius, surfaceAt, type Room } from './slope'

/** The ball's middle, and how fast it falls, in pixels a step. */
export interface Ball {
  readonly x: number
  readonly y: number
  readonly falls: number
}

export interface Landing {
  readonly fraction: Fraction
  readonly hit: boolean
}

export interface Game {
  /**
   * The ball waits for the child, flies, is held in the air, or has landed: then it bounces once more, and rests
   * until the next throw.
   */
  readonly phase: 'waiting' | 'flying' | 'paused' | 'bouncing' | 'resting'
  readonly ball: Ball
  readonly fraction: Fraction | null
  readonly landings: readonly Landing[]
  /** Milliseconds until the next throw. */
  readonly rest: number
  /** How long the ball rests after its next landing: less and less, for as long as the page is open. */
  readonly pace: number
}

/** What a throw depends on. */
export interface Thrower {
  readonly own: readonly Fraction[]
  /** Of the window, toolbar included: in a higher one the ball flies higher. */
  readonly windowHeight: number
  readonly random: () => number
}

/** Milliseconds. The numbers of the flight hold for steps of this length. */
export const stepLength = 20
const gravity = 0.05
const bounce = 0.1
const throws = 10
/** Milliseconds after the last landing in which a press on the ball begins no new game. */
const afterwards = 1000

export const newGame = (room: Room): Game => ({
  phase: 'waiting',
  ball: inTheMiddle(room),
  fraction: null,
  landings: [],
  rest: 0,
  pace: 1000,
})

export const isRunning = ({ phase }: Game): boolean => phase !== 'waiting' && phase !== 'paused'

/** Out of ten, after the last landing; null before that. */
export const scoreOf = ({ landings }: Game): number | null =>
  landings.length < throws ? null : landings.filter(({ hit }) => hit).length

/** What the last landing shows on the slope, until the ball flies again. */
export const verdict = ({ phase, landings }: Game): Landing | null =>
  phase === 'flying' || phase === 'paused' ? null : (landings.at(-1) ?? null)

/** The play and pause buttons. A ball that has landed can't be paused. */
export function playOrPause(game: Game, room: Room, thrower: Thrower): Game {
  if (game.phase === 'waiting') return thrown({ ...game, landings: [] }, room, thrower)
  if (game.phase === 'flying') return { ...game, phase: 'paused' }
  return game.phase === 'paused' ? { ...game, phase: 'flying' } : game
}

/** What happens in one step, while the child moves the ball so many pixels to the right. */
export function step(game: Game, sideways: number, room: Room, thrower: Thrower): Game {
  if (game.phase === 'resting') return rest(game, room, thrower)
  if (game.phase === 'flying') return fly(game, sideways, room)
  return game.phase === 'bouncing' ? fly(game, 0, room) : game
}

/** Goes on in a window of another size. */
export function resized(game: Game, before: Room, room: Room): Game {
  const inTheAir = game.phase === 'flying' || game.phase === 'paused'
  if (!inTheAir) return { ...game, ball: inTheMiddle(room) }
  const { x, y, falls } = game.ball
  const ball = { x: (x * room.width) / before.width, y: (y * room.height) / before.height, falls }
  return { ...game, ball }
}

/** Where the ball is drawn when a part of the way from one step to the next has passed. */
export const between = (from: Ball, to: Ball, part: number): Ball => ({
  ...to,
  x: from.x + (to.x - from.x) * part,
  y: from.y + (to.y - from.y) * part,
})

function fly(game: Game, sideways: number, room: Room): Game {
  const { ball, fraction, landings } = game
  const x = Math.max(radius, Math.min(ball.x + sideways, room.width - radius))
  const falls = ball.falls + gravity
  const y = ball.y + falls
  const ground = surfaceAt(x, room) - radius

  if (y < ground)
    return { ...game, ball: y > radius ? { x, y, falls } : { x, y: radius, falls: -falls * bounce } }
  const landed = { ...game, ball: { x, y: ground, falls: -falls * bounce } }
  if (game.phase === 'flying') {
    const hit = isOnMark(x, fraction!, room)
    return { ...landed, phase: 'bouncing', landings: [...landings, { fraction: fraction!, hit }] }
  }
  const rest = landings.length < throws ? game.pace : afterwards
  return { ...landed, phase: 'resting', rest, pace: Math.max(100, game.pace - 100) }
}

function rest(game: Game, room: Room, thrower: Thrower): Game {
  if (game.rest > stepLength) return { ...game, rest: game.rest - stepLength }
  return game.landings.length < throws ? thrown(game, room, thrower) : { ...game, phase: 'waiting' }
}

function thrown(game: Game, room: Room, { own, windowHeight, random }: Thrower): Game {
  const { x } = game.ball
  const ball = { x, y: surfaceAt(x, room) - radius - 1, falls: -Math.sqrt(windowHeight) / 3.9 }
  return { ...game, phase: 'flying', ball, fraction: pose(own, room.width, random) }
}

const inTheMiddle = (room: Room): Ball => ({
  x: room.width / 2,
  y: surfaceAt(room.width / 2, room) - radius,
  falls: 0,
})
