import { expect, it } from 'vitest'
import { newGame, playOrPause, resized, scoreOf, step, verdict, type Game } from './game'
import { markOf } from './slope'

const room = { width: 1000, height: 844 }
const thrower = { own: [], windowHeight: 900, random: () => 0.4 }
const begun = () => playOrPause(newGame(room), room, thrower)

/** Steps until it is so; the child steers towards a place, if she has one. */
function until(game: Game, isSo: (game: Game) => boolean, target?: number): [game: Game, steps: number] {
  let steps = 0
  while (!isSo(game)) {
    const way = target === undefined ? 0 : Math.max(-5, Math.min(target - game.ball.x, 5))
    game = step(game, way, room, thrower)
    if (++steps > 20_000) throw new Error('It never comes to that')
  }
  return [game, steps]
}

it('throws the ball up for six seconds, and judges where it comes down', () => {
  const [top, rising] = until(begun(), ({ ball }) => ball.falls >= 0)
  expect(begun().ball.y - top.ball.y).toBeCloseTo(590, -1)
  const [landed, falling] = until(top, ({ landings }) => landings.length > 0)
  expect((rising + falling) * 20).toBeCloseTo(6150, -2)
  expect(verdict(landed)).toEqual({ fraction: landed.fraction, hit: false })
})

it('gives points after ten landings, and begins anew', () => {
  let game = begun()
  for (let throws = 1; throws <= 10; throws++) {
    expect(scoreOf(game)).toBeNull()
    const target = throws <= 7 ? markOf(game.fraction!, room) : 900
    game = until(game, ({ landings }) => landings.length === throws, target)[0]
    game = until(game, ({ phase }) => phase === 'flying' || phase === 'waiting')[0]
  }
  expect([game.phase, scoreOf(game)]).toEqual(['waiting', 7])
  expect(playOrPause(game, room, thrower).landings).toEqual([])
})

it('can be paused in the air, but not while the ball rests', () => {
  const [high] = until(begun(), ({ ball }) => ball.falls > 0)
  const paused = playOrPause(high, room, thrower)
  expect(step(paused, 5, room, thrower)).toBe(paused)
  expect(playOrPause(paused, room, thrower)).toEqual(high)

  const [resting] = until(high, ({ phase }) => phase === 'resting')
  expect(playOrPause(resting, room, thrower)).toBe(resting)
})

it('keeps a flying ball in its place when the window changes, and puts a resting one in the middle', () => {
  const half = { width: 500, height: 422 }
  const [high] = until(begun(), ({ ball }) => ball.falls > 0)
  expect(resized(high, room, half).ball).toMatchObject({ x: high.ball.x / 2, y: high.ball.y / 2 })
  expect(resized(newGame(room), room, half).ball).toMatchObject({ x: 250, y: 422 - 50 - 40 })
})
