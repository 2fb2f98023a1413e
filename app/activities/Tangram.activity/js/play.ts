import { computed, shallowRef } from 'vue'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { clockOf, gameClock, hasEnd } from 'vorla-web/race/gameclock'
import { shareRace, type Race } from 'vorla-web/race/race'
import {
  choose,
  draw,
  figuresIn,
  firstCategory,
  hasCategory,
  withoutDrawn,
  type Collection,
  type StoredFigure,
} from './collection'
import {
  answered,
  newGame,
  nextHint,
  nextPuzzle,
  puzzleIn,
  puzzlesLeft,
  totalOf,
  withHint,
  withPuzzles,
  type Game,
  type Level,
} from './game'
import { randomFigure } from './randomfigure'
import { readPuzzle, readPuzzles, toSentPuzzle, type Puzzle } from './puzzles'
import { random, type Play, type Screen, type View } from './savedgame'
import { atRest, isSolved, placesTaken, putDown, refitted, solution, type Format, type Piece } from './table'

const puzzlesInSeries = 15
const morePuzzles = 10
/** A category may be full of figures that can’t be laid. */
const mostTries = 20
/** Milliseconds. */
const hintLasts = 1000

/** What is played on this page: one puzzle with all the time in the world, or a series against the clock. */
export function usePlay(initial: Collection) {
  const collection = shallowRef(initial)
  /** Null until there is one: who joins others gets theirs. */
  const screen = shallowRef<Screen | null>(null)
  const view = shallowRef<View>('play')
  const level = shallowRef<Level>(0)
  const isRandom = shallowRef(false)
  const game = shallowRef<Game | null>(null)
  const format = shallowRef<Format>('wide')
  const pieces = shallowRef<readonly Piece[]>(atRest('wide'))
  /** The place that a hint shows just now. */
  const hint = shallowRef<number | null>(null)
  let hintEnds = 0
  const clock = gameClock(() => {
    endSeries()
    race.value?.finish(totalOf(game.value!))
  })
  const timed = computed(() => hasEnd(clock.state.value))
  /** Stands as soon as the toolbar does. */
  const race = shallowRef<Race | null>(null)

  const places = computed(() => (game.value ? puzzleIn(game.value).figure.tans : []))
  const taken = computed(() => placesTaken(pieces.value, places.value))

  /** One that hasn’t come up yet; when all have, a series goes on with figures that nobody has drawn. */
  function anyPuzzle(): Puzzle {
    for (let tried = 0; tried < mostTries && !isRandom.value; tried++) {
      if (timed.value && collection.value.nextArr.length === 0) break
      const drawn = draw(collection.value, Math.random)
      if (!drawn) break
      collection.value = drawn.rest
      const puzzle = readPuzzle(drawn.figure.name, drawn.figure.targetTans)
      if (puzzle) return puzzle
    }
    return { name: random, figure: randomFigure() }
  }

  const anyPuzzles = (count: number) => Array.from({ length: count }, anyPuzzle)

  function begin(first?: StoredFigure) {
    // Each series has the whole category before it.
    if (timed.value) collection.value = choose(collection.value, collection.value.current)
    const puzzle = first && readPuzzle(first.name, first.targetTans)
    if (puzzle) collection.value = withoutDrawn(collection.value, first.id)
    const count = timed.value ? puzzlesInSeries : 1
    start(puzzle ? [puzzle, ...anyPuzzles(count - 1)] : anyPuzzles(count))
  }

  function start(puzzles: readonly Puzzle[]) {
    game.value = newGame(puzzles, level.value, clockOf(clock.state.value.type).initial)
    pieces.value = atRest(format.value)
    hint.value = null
    screen.value = 'game'
    clock.start()
  }

  /** What needs other puzzles begins a new game, if one is being played. */
  function beginAnew() {
    if (screen.value === 'game') begin()
  }

  function answer(laid: readonly Piece[] | null) {
    game.value = answered(game.value!, clock.state.value.time, laid)
    hint.value = null
  }

  function endPuzzle(laid: readonly Piece[] | null) {
    answer(laid)
    if (!timed.value) {
      clock.stop()
      game.value = { ...game.value!, over: laid ? 'solved' : 'passed' }
      if (!laid) pieces.value = solution(pieces.value, puzzleIn(game.value).figure)
      return
    }
    race.value!.topUp(puzzlesLeft(game.value!) - 1)
    if (puzzlesLeft(game.value!) === 1) addPuzzles(anyPuzzles(morePuzzles)) // no host has answered
    game.value = nextPuzzle(game.value!, level.value)
    pieces.value = atRest(format.value)
  }

  function endSeries() {
    answer(null)
    clock.stop()
    screen.value = 'result'
  }

  function addPuzzles(puzzles: readonly Puzzle[]) {
    game.value = withPuzzles(game.value!, puzzles)
  }

  function chooseCategory(name: string) {
    isRandom.value = false
    collection.value = choose(collection.value, name)
  }

  /** After figures by chance, or when the chosen category has gone. */
  const chooseFirstCategory = () => chooseCategory(firstCategory(collection.value.dataSet))

  return {
    screen,
    view,
    level,
    isRandom,
    collection,
    game,
    format,
    pieces,
    hint,
    taken,
    timed,
    clock: clock.state,
    race,

    /** Begins with a figure of the list. */
    play: (id: string) => begin(figuresIn(collection.value).find((figure) => figure.id === id)),
    put(index: number, reach: number) {
      if (screen.value !== 'game' || game.value!.over) return
      pieces.value = putDown(pieces.value, index, places.value, reach)
      if (isSolved(pieces.value, puzzleIn(game.value!).figure)) endPuzzle(pieces.value)
    },
    putBack() {
      pieces.value = atRest(format.value)
    },
    pass: () => endPuzzle(null),
    endSeries,
    next: () => begin(),

    showHint() {
      if (hint.value !== null || game.value!.over) return
      const place = nextHint(taken.value)
      game.value = withHint(game.value!, place)
      hint.value = place
      clearTimeout(hintEnds)
      hintEnds = window.setTimeout(() => (hint.value = null), hintLasts)
    },

    showList() {
      clock.stop()
      if (isRandom.value || !hasCategory(collection.value, collection.value.current)) chooseFirstCategory()
      screen.value = 'dataset-list'
    },
    chooseCategory(name: string) {
      const empty = figuresIn(choose(collection.value, name)).length === 0
      if (screen.value === 'game' && empty) return
      chooseCategory(name)
      beginAnew()
    },
    toggleRandom() {
      if (isRandom.value) chooseFirstCategory()
      else isRandom.value = true
      beginAnew()
    },
    toggleLevel() {
      level.value = level.value === 0 ? 1 : 0
      if (game.value?.over) return beginAnew()
      if (game.value && level.value === 0) game.value = { ...game.value, levelBonus: false }
    },
    chooseTime(type: number) {
      clock.choose(type)
      beginAnew()
    },
    setFormat(next: Format) {
      pieces.value = refitted(pieces.value, format.value, next)
      format.value = next
    },

    /** All at once, and without a new game: that would draw from the stored list. */
    resume(play: Play) {
      collection.value = play.collection
      view.value = play.view
      level.value = play.level
      isRandom.value = play.isRandom
      game.value = play.game
      format.value = play.format
      pieces.value = play.pieces
      screen.value = play.screen
      clock.resume(play.clock)
    },
    state: (): Omit<Play, 'draft'> | null =>
      screen.value && {
        screen: screen.value,
        view: view.value,
        level: level.value,
        isRandom: isRandom.value,
        clock: clock.state.value,
        collection: collection.value,
        game: game.value,
        format: format.value,
        pieces: pieces.value,
      },

    share(palette: PresencePalette) {
      race.value = shareRace({
        bundleId: 'org.kestwold.Tangram',
        palette,
        clock,
        begin,
        settings: () => ({
          level: level.value,
          tangramCategories: [isRandom.value ? random : collection.value.current],
        }),
        questions: () => ({ puzzles: game.value!.puzzles.map(toSentPuzzle) }),
        length: () => game.value?.puzzles.length ?? 0,
        join(series) {
          const puzzles = readPuzzles(series.puzzles)
          if (!puzzles) return false
          level.value = series.level === 1 ? 1 : 0
          const [category]: unknown[] = Array.isArray(series.tangramCategories)
            ? series.tangramCategories
            : []
          isRandom.value = category === random
          if (typeof category === 'string' && hasCategory(collection.value, category))
            chooseCategory(category)
          start(puzzles)
          return true
        },
        more() {
          const puzzles = anyPuzzles(morePuzzles)
          addPuzzles(puzzles)
          return { puzzles: puzzles.map(toSentPuzzle) }
        },
        onMore(sent) {
          const puzzles = readPuzzles(sent.puzzles)
          if (puzzles && game.value) addPuzzles(puzzles)
        },
        onAlone: () => game.value || begin(),
      })
    },
  }
}
