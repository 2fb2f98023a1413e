/*
 * Runs the game on a stage that only writes down what it is told, under fake timers, and compares
 * that log with the expected order. The random source gives 0, so the first country left is
 * picked: Mali, then Togo.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { beat, Game, type Stage } from './game'

let shown: string[]
let game: Game

/** A stage on which everything takes as long as on the map. */
beforeEach(() => {
  vi.useFakeTimers()
  shown = []
  const during = (ms: number, what: string) => {
    // Logged when a step begins, not when it is over.
    shown.push(what)
    return new Promise<void>((resolve) => setTimeout(resolve, ms))
  }
  const stage: Stage = {
    announce: (country) => during(3 * beat, `${country}?`),
    congratulate: () => shown.push('Bravo'),
    hush: () => {},
    flyTo: (country) => during(beat, `to ${country}`),
    flyHome: () => during(beat, 'home'),
    colour: (country) => shown.push(`${country}!`),
    pause: (ms) => new Promise((resolve) => setTimeout(resolve, ms)),
    changed: () => {},
  }
  game = new Game(stage, () => 0)
  game.enter(['Mali', 'Togo'])
})

/**
 * The async variant lets promises settle between timers; the game's chained awaits need that to go
 * on.
 */
const pass = (beats: number) => vi.advanceTimersByTimeAsync(beats * beat)

it('tours all countries, then lets the child paint again', async () => {
  game.toggle()
  expect(game.mode).toBe('Tour')
  await pass(4)
  await game.press(['Togo']) // doesn't disturb
  // A country takes 8 beats: 3 for the name, 1 for the flight, 1 before and 2 after colouring, 1
  // for the way home. Two make 4 + 12 = 16.
  await pass(12)
  expect(shown).toEqual(['Mali?', 'to Mali', 'Mali!', 'home', 'Togo?', 'to Togo', 'Togo!', 'home', 'Bravo'])
  expect(game).toMatchObject({ mode: 'Coloring', running: false, found: new Set() })
})

it('asks again after a wrong answer, and goes on after the right one', async () => {
  game.setMode('Interactive')
  game.toggle()
  await pass(4)
  await game.press([])
  void game.press(['Togo'])
  void game.press(['Mali', 'Togo'])
  // The press before has already found Mali and cleared the target, so this one is ignored.
  void game.press(['Mali'])
  await pass(2)
  expect(shown).toEqual(['Mali?', 'Mali?', 'Mali!', 'Togo?'])
})

it('comes home after a stop, and a new start leaves nothing of the old one', async () => {
  game.toggle()
  await pass(3)
  game.toggle()
  await pass(20)
  expect(shown).toEqual(['Mali?', 'to Mali', 'Mali!', 'home'])

  game.toggle()
  await pass(3)
  game.toggle()
  game.toggle()
  await pass(3)
  // The second start happens while the map is away, so it flies home and asks at once. The stopped
  // visit has an outdated turn and no longer colours Togo.
  expect(shown.slice(4)).toEqual(['Togo?', 'to Togo', 'home', 'Togo?', 'to Togo'])
})

it('does nothing before the countries are there, and ends with their region', async () => {
  game.toggle()
  game.enter([])
  game.toggle()
  await pass(20)
  expect(game.running).toBe(false)
  expect(shown).toEqual(['Mali?'])
})

it('goes on in another mode', async () => {
  game.setMode('Interactive')
  game.toggle()
  await pass(4)
  // After 3 beats the quiz was waiting for a press, so the new mode announces the same country
  // again and then flies there.
  game.setMode('Tour')
  await pass(4)
  expect(shown).toEqual(['Mali?', 'Mali?', 'to Mali'])
})
