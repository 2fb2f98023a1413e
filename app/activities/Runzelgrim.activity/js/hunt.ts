import type { Chance } from 'vorla-web/kit/chance'
import { bar, collide, moved, sizeOf, start, type Place, type Size } from './field'
import { layLakes, scatter, type Lake, type Letter } from './round'

export type Way = 'LEFT' | 'UP' | 'RIGHT' | 'DOWN'

/** A fox on a field: it picks up the letters of a word in their order, and keeps out of the lakes. */
export interface Hunt extends Place {
  /** The size that all places refer to. */
  readonly field: Size
  /** In pixels for each millisecond. */
  readonly speed: number
  readonly word: string
  /** Those still to be found; the first one is next. */
  readonly letters: readonly Letter[]
  readonly lakes: readonly Lake[]
  /** With 0 the hunt still goes on; the next lake ends it. */
  readonly lives: number
  /** Null while the fox stands. */
  readonly way: Way | null
  /** The number of its picture. */
  readonly frameNo: number
  /** Milliseconds on its way; its legs follow them. */
  readonly walked: number
}

export const fullLives = 3

/** How long each picture of a step is seen. */
const stride = 25

const ways: Record<Way, { right: number; down: number; begins: number; steps: number[] }> = {
  LEFT: { right: -1, down: 0, begins: 4, steps: [4, 5, 4, 6] },
  UP: { right: 0, down: -1, begins: 9, steps: [9, 10, 9, 11] },
  RIGHT: { right: 1, down: 0, begins: 1, steps: [1, 2, 1, 3] },
  DOWN: { right: 0, down: 1, begins: 7, steps: [0, 7, 0, 8] },
}

export const newSpeed = ({ width }: Size): number => (2 + width / 300) / stride

/** On a field that has changed its size. */
const speedAfterChange = ({ width }: Size, screen: Size): number =>
  (2 + (width / screen.width) * (2 + screen.width / 300)) / stride

/** A new word between new lakes. */
export function newRound(
  word: string,
  { field, speed, lives }: Pick<Hunt, 'field' | 'speed' | 'lives'>,
  screen: Size,
  chance: Chance = Math.random,
): Hunt {
  const lakes = layLakes(field, chance)
  const letters = scatter(word, lakes, field, screen, chance)
  return { field, speed, lives, word, lakes, letters, ...atStart(field), walked: 0 }
}

const atStart = (field: Size) => ({ ...start(field), way: null, frameNo: 0 })

export const steer = (hunt: Hunt, way: Way): Hunt => ({ ...hunt, way, frameNo: ways[way].begins })

/** What the next milliseconds bring, and what the fox meets in them. */
export function go(hunt: Hunt, passed: number): { hunt: Hunt; met?: 'lake' | 'letter' } {
  if (hunt.way && inLake(hunt)) {
    return { hunt: { ...hunt, ...atStart(hunt.field), lives: hunt.lives - 1 }, met: 'lake' }
  }
  const next = hunt.way ? walk(hunt, hunt.way, passed) : hunt
  const letters = without(next.letters, { ...placeOf(next), ...sizeOf('fox', hunt.field) })
  return letters ? { hunt: { ...next, letters }, met: 'letter' } : { hunt: next }
}

export function ending({ letters, lives }: Hunt): 'won' | 'lost' | null {
  if (letters.length === 0) return 'won'
  return lives < 0 ? 'lost' : null
}

/** The same hunt in a window of another size. */
export function resized(hunt: Hunt, field: Size, screen: Size): Hunt {
  const place = <P extends Place>(thing: P) => moved(thing, hunt.field, field)
  const next = {
    ...inField(place(hunt), field),
    field,
    speed: speedAfterChange(field, screen),
    lakes: hunt.lakes.map(place),
    letters: hunt.letters.map(place),
  }
  // Things change their shapes too, and nobody should get wet for turning her tablet.
  return inLake(next) ? { ...next, ...atStart(field) } : next
}

function inLake(hunt: Hunt): boolean {
  const fox = { ...placeOf(hunt), ...sizeOf('fox', hunt.field) }
  const lake = sizeOf('lake', hunt.field)
  return hunt.lakes.some(({ x, y }) => collide(fox, { x, y, ...lake }))
}

/** As far as the edge of the field, where the fox stands still. */
function walk(hunt: Hunt, way: Way, passed: number): Hunt {
  const { right, down, steps } = ways[way]
  const { x, y } = inField(
    { x: hunt.x + right * hunt.speed * passed, y: hunt.y + down * hunt.speed * passed },
    hunt.field,
  )
  // The first picture after a start may come without any time.
  if (passed > 0 && x === hunt.x && y === hunt.y) return { ...hunt, way: null, frameNo: steps[0]! }
  const walked = hunt.walked + passed
  return { ...hunt, x, y, walked, frameNo: steps[Math.floor(walked / stride) % steps.length]! }
}

/** The nearest place where the whole fox can be seen. */
function inField<P extends Place>(fox: P, field: Size): P {
  const { width, height } = sizeOf('fox', field)
  const x = between(0, fox.x, field.width - width)
  return { ...fox, x, y: between(bar * field.height, fox.y, field.height - height) }
}

const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most))

/** What is left when the fox touches the next letter, or another one that looks the same; else null. */
function without(letters: readonly Letter[], fox: Place & Size): Letter[] | null {
  const [next, ...rest] = letters
  const touched = letters.findIndex(
    ({ x, y, letter }) => letter === next!.letter && collide(fox, { x, y, width: 30, height: 30 }),
  )
  if (touched < 0) return null
  // The one that was touched disappears; the other one takes its turn.
  return rest.map((letter, number) =>
    number + 1 === touched ? { ...letter, x: next!.x, y: next!.y } : letter,
  )
}

const placeOf = ({ x, y }: Place): Place => ({ x, y })
