/*
 * Turns a hunt and the child's word list into a flat journal entry and back. `toSaved` writes
 * places in pixels together with the field size they refer to, so that a hunt can later be fitted
 * to another window. `fromSaved` checks the unknown entry before building a hunt from it, and that
 * hunt begins with a standing fox.
 */
import { fields, isList, isNumber, isRecord, isText, isWhole } from 'vorla-web/kit/checks'
import { start, type Size } from './field'
import { fullLives, newSpeed, type Hunt } from './hunt'
import type { Lake, Letter } from './round'

/** What the journal keeps. */
export interface SavedHunt {
  homeScreen: boolean
  playScreen: boolean
  playerX: number
  playerY: number
  obstacles: readonly Lake[]
  lives: number
  /**
   * Those still to be found, next one first; `targetWord` keeps the whole word.
   */
  targetWordLetters: readonly Letter[]
  targetWord: string
  frameNo: number
  prevCanvasWidth: number
  prevCanvasHeight: number
  /** The list as it stands in the settings; that of the hunt only with `useCustomDict`. */
  customDict: readonly string[]
  useCustomDict: boolean
  customDictLang: string
}

type Words = Pick<SavedHunt, 'customDict' | 'useCustomDict' | 'customDictLang'>

/** Without a hunt the entry holds the child's words only. */
export function toSaved(hunt: Hunt | null, words: Words, homeScreen: boolean, page: Size): SavedHunt {
  // Without a hunt, the place and the size below both come from `page`, so they still belong
  // together.
  const { x: playerX, y: playerY } = hunt ?? start(page)
  const field = hunt?.field ?? page
  return {
    homeScreen,
    playScreen: hunt !== null,
    playerX,
    playerY,
    obstacles: hunt?.lakes ?? [],
    lives: hunt?.lives ?? fullLives,
    targetWordLetters: hunt?.letters ?? [],
    targetWord: hunt?.word ?? '',
    frameNo: hunt?.frameNo ?? 0,
    prevCanvasWidth: field.width,
    prevCanvasHeight: field.height,
    ...words,
  }
}

/** Throws when it isn't a hunt at all: then the journal's entry stays as it is. */
export function fromSaved(saved: unknown): { hunt: Hunt | null; ownWords: string[] | null } {
  if (!isRecord(saved)) throw new Error('Not a hunt')
  const { customDict, useCustomDict, playScreen } = saved
  // An unusable word list counts as empty instead of throwing, so the hunt beside it can still be
  // read.
  const words = isList(customDict, 10_000, isWord) ? customDict : []
  return {
    hunt: playScreen ? readHunt(saved) : null,
    ownWords: useCustomDict && words.length > 0 ? words : null,
  }
}

function readHunt(saved: Record<string, unknown>): Hunt {
  const { playerX: x, playerY: y, obstacles: lakes, targetWordLetters: letters, targetWord: word } = saved
  const { prevCanvasWidth: width, prevCanvasHeight: height, lives } = saved
  // One failed check refuses the whole hunt. Lives may be −1, the state after the last lake.
  const whole =
    isNumber(x, -far, far) &&
    isNumber(y, -far, far) &&
    isList(lakes, 100, isLake) &&
    isList(letters, 1000, isLetter) &&
    isText(word, 1000) &&
    isWhole(lives, -1, fullLives) &&
    isNumber(width, 1, far) &&
    isNumber(height, 1, far)
  if (!whole) throw new Error('Not a hunt')
  const field = { width, height }
  return {
    field,
    speed: newSpeed(field),
    word,
    letters,
    lakes,
    lives,
    x,
    y,
    way: null,
    frameNo: 0,
    walked: 0,
  }
}

/** In pixels, beyond every screen. */
const far = 100_000

const isWord = (value: unknown): value is string => isText(value, 1000) && value.trim() !== ''

const isPlace = (value: unknown) =>
  isNumber(fields(value).x, -far, far) && isNumber(fields(value).y, -far, far)

/**
 * `j` picks one of four pictures when the lakes are drawn, so it must stay within 0 to 3.
 */
const isLake = (value: unknown): value is Lake => isPlace(value) && isWhole(fields(value).j, 0, 3)

/**
 * A letter with its marks can take several characters, so the limit is above one.
 */
const isLetter = (value: unknown): value is Letter => isPlace(value) && isText(fields(value).letter, 10)
