import { fields, isList, isNumber, isText, isWhole, type Fields } from 'vorla-web/kit/checks'
import { hasEnd, readClock, type ClockState } from 'vorla-web/race/gameclock'
import { collectionOf, figuresIn, readDataSet, type Category, type Collection } from './collection'
import { figureIn, type Draft } from './draft'
import { plus, pointAt } from './exact'
import { difficultyOf, pathOf } from './figure'
import { hintCount, newGame, nextHint, totalOf, type Answer, type Game, type Level } from './game'
import { readPoint, readSeven, readTans } from './pieces'
import { longestName, readPuzzle } from './puzzles'
import {
  areas,
  atRest,
  loose,
  placesTaken,
  refitted,
  workshop,
  type Area,
  type Format,
  type Piece,
} from './table'
import { middleOf, withMiddleAt, type Tan } from './tan'

export type Screen = 'game' | 'result' | 'leaderboard' | 'dataset-list' | 'setting-editor' | 'categoryForm'
/** Whether the list plays the figures, or changes them. */
export type View = 'play' | 'setting'

/** In place of a category: figures that nobody has drawn. */
export const random = 'Random'

export interface Play {
  readonly screen: Screen
  readonly view: View
  readonly level: Level
  readonly isRandom: boolean
  readonly clock: ClockState
  readonly collection: Collection
  readonly game: Game | null
  readonly format: Format
  readonly pieces: readonly Piece[]
  readonly draft: Draft | null
}

export function toSaved(play: Play) {
  const { screen, clock, game, collection } = play
  const { dataSet, nextArr, current } = collection
  return {
    type: 'game-context',
    currentScreen: screen,
    mode: hasEnd(clock) ? 'timer' : 'non-timer',
    view: play.view,
    level: play.level,
    gameLevelBonus: game?.levelBonus ?? false,
    tangramCategories: [play.isRandom ? random : current],
    puzzles: game?.puzzles.map(({ name, figure }) => ({ name, targetTans: figure.tans })) ?? [],
    pNo: game?.pNo ?? 0,
    score: game ? totalOf(game) : 0,
    clock,
    timeMarks: game?.timeMarks ?? [],
    gameOver: game?.over ?? null,
    userResponse: game?.answers ?? [],
    noOfHintsUsed: game ? hintCount(game) : 0,
    hintNumber: game ? nextHint(placesTaken(play.pieces, tansOf(game))) : 0,
    hintsUsed: game?.hintsUsed ?? [],
    ...savedTable(play),
    tangramSet: figuresIn(collection),
    dataSet,
    nextArr,
    currentCategories: [current],
    puzzleToBeEdited: null,
  }
}

export type SavedGame = ReturnType<typeof toSaved>

const tansOf = ({ puzzles, pNo }: Game) => puzzles[pNo]!.figure.tans

/** How many pixels a unit has: only how it relates to the size of the table matters. */
const gameScale = 10
const stageOf = ({ width, height }: Area) => ({ width: width * gameScale, height: height * gameScale })

function savedTable({ screen, game, format, pieces, draft }: Play) {
  if (screen === 'setting-editor' && draft) {
    const gameTans = draft.pieces.map((piece) => savedTan(piece, piece.anchor, null))
    return { gameTans, gameScale, gameStage: stageOf(workshop), puzzleCreated: savedDraft(draft) }
  }
  if (screen !== 'game' || !game) return { gameTans: [] }
  const { left, top } = areas.wide
  const corner = pointAt({ x: -left, y: -top })
  return {
    gameTans: refitted(pieces, format, 'wide').map((piece) =>
      savedTan(piece, plus(piece.anchor, corner), piece.laid ? piece.anchor : null),
    ),
    gameTansPlaced: placesTaken(pieces, tansOf(game)),
    gameTansSnapped: pieces.map(({ laid }) => laid),
    gameScale,
    gameStage: stageOf(areas.wide),
  }
}

const savedTan = (
  { tanType, orientation }: Tan,
  anchor: Tan['anchor'],
  placedAnchor: Tan['anchor'] | null,
) => ({
  tanType,
  anchor,
  orientation,
  placedAnchor,
})

function savedDraft({ id, name, category, pieces }: Draft) {
  const figure = figureIn(pieces)
  return {
    id,
    name,
    category,
    tangram: figure && { tans: figure.tans },
    tangramSVGdata: figure ? pathOf(figure.outline) : '',
    difficulty: figure && difficultyOf(figure),
  }
}

/** Throws when there are no figures in it: then the journal's entry stays as it is. */
export function fromSaved(value: unknown, format: Format): Play {
  const saved = fields(value)
  const dataSet = readDataSet(saved.dataSet)
  if (!dataSet) throw new Error('There are no figures in it')
  const game = readGame(saved)
  const draft = readDraft(saved)
  return {
    screen: readScreen(saved.currentScreen, game, draft),
    view: 'play',
    level: saved.level === 1 ? 1 : 0,
    isRandom: firstOf(saved.tangramCategories) === random,
    clock: readClock(saved.clock),
    collection: readCollection(dataSet, saved),
    game,
    format,
    pieces: refitted(readPieces(saved), 'wide', format),
    draft,
  }
}

const firstOf = (value: unknown): unknown => (Array.isArray(value) ? value[0] : value)

function readScreen(screen: unknown, game: Game | null, draft: Draft | null): Screen {
  if (screen === 'setting-editor' && draft) return screen
  if (screen === 'game' && game) return screen
  return (screen === 'result' || screen === 'leaderboard') && game?.answers.length ? 'result' : 'dataset-list'
}

function readCollection(dataSet: Category[], { currentCategories, nextArr }: Fields): Collection {
  const name = firstOf(currentCategories)
  const known = dataSet.find((category) => category.name === name)
  const collection = collectionOf(dataSet, known?.name)
  const isPlace = (place: unknown): place is number => isWhole(place, 0, figuresIn(collection).length - 1)
  return known && isList(nextArr, collection.nextArr.length, isPlace)
    ? { ...collection, nextArr }
    : collection
}

function readGame(saved: Fields): Game | null {
  const { puzzles: list, pNo, userResponse, timeMarks, hintsUsed, gameLevelBonus, gameOver } = saved
  if (!isList(list, 10_000)) return null
  const puzzles = list.map((puzzle) => readPuzzle(fields(puzzle).name, fields(puzzle).targetTans))
  if (!puzzles.every((puzzle) => puzzle !== null) || !isWhole(pNo, 0, puzzles.length - 1)) return null
  const answers = (isList(userResponse, puzzles.length) ? userResponse : []).map((answer, index): Answer => {
    const { isSolved, score, tans } = fields(answer)
    return {
      isSolved: isSolved === true,
      score: isWhole(score, 0, 25) ? score : 0,
      tans: readTans(tans) ?? puzzles[index]!.figure.tans,
    }
  })
  const isTime = (time: unknown): time is number => isNumber(time, 0, Infinity)
  const isFlag = (flag: unknown): flag is boolean => typeof flag === 'boolean'
  const fresh = newGame(puzzles, 0, readClock(saved.clock).initial)
  const marked = isList(timeMarks, answers.length + 1, isTime) && timeMarks.length === answers.length + 1
  return {
    ...fresh,
    pNo,
    answers,
    timeMarks: marked ? timeMarks : Array(answers.length + 1).fill(fresh.timeMarks[0]),
    hintsUsed: isList(hintsUsed, 7, isFlag) && hintsUsed.length === 7 ? hintsUsed : fresh.hintsUsed,
    levelBonus: !!gameLevelBonus,
    over: gameOver === 'solved' || gameOver === 'passed' ? gameOver : null,
  }
}

/** Where the pieces lie on the wide table. */
function readPieces({ gameTans, gameTansSnapped, gameStage, gameScale }: Fields): Piece[] {
  const { width, height } = fields(gameStage)
  const tans = readSeven(gameTans)
  const measured = [width, height, gameScale].every((size) => isNumber(size, 0.01, 100_000))
  if (!tans || !measured) return atRest('wide')
  const { left, top, ...size } = areas.wide
  const unit = gameScale as number
  return tans.map((tan, index) => {
    const placed = readPoint(fields((gameTans as unknown[])[index]).placedAnchor)
    if (placed && Array.isArray(gameTansSnapped) && gameTansSnapped[index])
      return { ...tan, anchor: placed, laid: true }
    const { x, y } = middleOf(tan)
    return loose(
      withMiddleAt(tan, {
        x: left + ((x * unit) / (width as number)) * size.width,
        y: top + ((y * unit) / (height as number)) * size.height,
      }),
    )
  })
}

function readDraft({ puzzleCreated, gameTans }: Fields): Draft | null {
  const { id, name, category } = fields(puzzleCreated)
  const tans = readSeven(gameTans)
  if (!isText(name, longestName) || !isText(category, longestName) || !tans) return null
  return { id: isText(id, longestName) ? id : null, name, category, pieces: tans.map(loose) }
}
