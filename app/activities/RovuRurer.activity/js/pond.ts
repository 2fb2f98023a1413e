/*
 * Holds the rules of the frog's game, without drawing, sound or time of its own. The caller passes
 * the child's wishes to `press` and calls `step` at a steady pace; a step moves the sprites along
 * their ways, looks for collisions, and now and then gives flies and snakes something new to do.
 * What happens is reported through `tell`, while the sprites themselves hold the state to be
 * drawn. A dead frog stays where it is until `comeBack` is called.
 */
import { advance, animate, kinds, meet, sprite, type Heading, type Sprite } from './sprites'

/** The size of the board, in the units of everything on it. */
export const playArea = { width: 984, height: 560 }

export interface PlayLevel {
  flies: number
  rocks: number
  snakes: number
  /** In seconds. */
  time: number
}

export const playLevels: readonly PlayLevel[] = [
  { flies: 2, rocks: 2, snakes: 0, time: 15 },
  { flies: 2, rocks: 3, snakes: 0, time: 10 },
  { flies: 3, rocks: 3, snakes: 0, time: 15 },
  { flies: 3, rocks: 4, snakes: 1, time: 30 },
  { flies: 4, rocks: 4, snakes: 1, time: 40 },
  { flies: 3, rocks: 3, snakes: 2, time: 50 },
]

/** Milliseconds from one step of everything on the pond to the next. */
export const stepTime = 50
/**
 * At 50 ms a step, flies and snakes get their turn twice a second.
 */
const stepsBetweenMonsters = 10

/** What can be heard, and what the game has to know. */
export type PondEvent = 'eaten' | 'stopped' | 'buzz' | 'hiss' | 'died' | 'won'

type Living = Sprite & { alive: boolean }
/** Alive while it is on the board. */
type Snake = Living & { entered: boolean }

/**
 * Looking right, the frog reaches to 70 + 76 = 146 here; a snake in the first column begins at 200
 * - 50 = 150.
 */
const start = { x: 70, y: 260 }
const [resting, dead, happy] = [0, 7, 8]
/**
 * Seven frames of 10 units make a jump of 70; the last one shows the frog at rest again.
 */
const jump = [1, 2, 3, 4, 5, 6, 0]
/**
 * Sixteen frames of 6 units: a snake crawls 96 at a time.
 */
const crawl = [0, 1, 2, 3, 4, 5, 6, 7, 0, 1, 2, 3, 4, 5, 6, 7]
const flap = [0, 1, 0, 1, 0, 1]
/**
 * As on a canvas, y grows downwards, so looking up means a negative dy.
 */
const directions: Record<Heading, [dx: number, dy: number]> = {
  0: [1, 0],
  90: [0, -1],
  180: [-1, 0],
  270: [0, 1],
}

/** A frog that eats flies, between rocks and snakes. */
export class Pond {
  readonly frog: Living = { ...sprite('frog', start.x, start.y), alive: true }
  readonly rocks: Sprite[] = []
  readonly flies: Living[] = []
  readonly snakes: Snake[]
  private steps = 0

  constructor(
    level: PlayLevel,
    private readonly tell: (event: PondEvent) => void,
    private readonly random: () => number = Math.random,
  ) {
    // One after the other, since each new rock has to avoid those already there.
    while (this.rocks.length < level.rocks)
      this.rocks.push(this.place('rock', () => this.somewhere('rock', 130), [this.frog, ...this.rocks]))
    while (this.flies.length < level.flies) {
      const others = [this.frog, ...this.rocks, ...this.flies]
      this.flies.push({ ...this.place('fly', () => this.somewhere('fly', 100), others), alive: true })
    }
    // They wait outside the game at 0, 0, so whoever looks for a collision must ask for `alive`
    // first.
    this.snakes = Array.from({ length: level.snakes }, () => ({
      ...sprite('snake', 0, 0),
      alive: false,
      entered: false,
    }))
  }

  /** From back to front. */
  get sprites(): Sprite[] {
    const living = [...this.flies, ...this.snakes].filter(({ alive }) => alive)
    return [...this.rocks, ...living, this.frog]
  }

  /** The frog turns there or, if it looks there already, jumps. */
  press(heading: Heading): void {
    const { frog } = this
    if (!frog.alive) return
    if (frog.heading === heading) {
      const [dx, dy] = directions[heading]
      // Does nothing in the middle of a jump: presses are neither added up nor remembered.
      animate(frog, jump, 10 * dx, 10 * dy)
    } else {
      // The way is left alone, so a frog that turns in the air still lands where it was going.
      frog.heading = heading
      frog.index = resting
    }
  }

  /** The way from the frog to a place; null where it sits. */
  headingTo(x: number, y: number): Heading | null {
    const [dx, dy] = [x - this.frog.x, y - this.frog.y]
    if (dx === 0 && dy === 0) return null
    // A tie counts as up or down: 50 right and 50 down gives 270.
    if (Math.abs(dx) > Math.abs(dy)) return dx > 0 ? 0 : 180
    return dy > 0 ? 270 : 90
  }

  step(): void {
    // The frog goes first: if it eats the last fly, the next line ends the step before a snake can
    // reach it.
    if (advance(this.frog) && !this.jumpsOn()) this.frog.way = null
    if (!this.hasFlies) return
    for (const fly of this.flies) if (fly.alive) advance(fly)
    for (const snake of this.snakes) if (advance(snake)) this.crawlsOn(snake)
    if (++this.steps % stepsBetweenMonsters === 0) {
      this.moveFlies()
      this.moveSnakes()
    }
  }

  /** After a lost life. */
  comeBack(): void {
    // Flies already eaten stay eaten, and snakes stay where they are.
    Object.assign(this.frog, { ...start, heading: 0, index: resting, way: null, alive: true })
  }

  private get hasFlies(): boolean {
    return this.flies.some(({ alive }) => alive)
  }

  /**
   * True while the jump may go on. Rocks come before flies, so a step that hits a rock eats
   * nothing.
   */
  private jumpsOn(): boolean {
    const { frog } = this
    if (!frog.alive) return false
    if (this.rocks.some((rock) => meet(frog, rock))) return this.die()
    const fly = this.flies.find((fly) => fly.alive && meet(frog, fly))
    if (fly) {
      fly.alive = false
      this.tell('eaten')
      if (!this.hasFlies) return this.win()
    }
    // 50 and 76 are half the frog's width and height, whichever way it looks. A y of 70 becomes
    // 77, and an x of 940 becomes 933.
    const [x, y] = [inside(frog.x, 50, playArea.width), inside(frog.y, 76, playArea.height)]
    if (x !== frog.x || y !== frog.y) {
      Object.assign(frog, { x, y, index: resting })
      this.tell('stopped')
      return false
    }
    return !this.snakes.some((snake) => snake.alive && meet(frog, snake)) || this.die()
  }

  /**
   * Returns false, as `win` does, so that `jumpsOn` can end the jump with its result.
   */
  private die(): false {
    Object.assign(this.frog, { alive: false, index: dead, way: null })
    this.tell('died')
    return false
  }

  private win(): false {
    const { frog } = this
    const place = { x: inside(frog.x + 50, 50, playArea.width), y: inside(frog.y + 50, 76, playArea.height) }
    Object.assign(frog, { ...place, heading: 90, index: happy, way: null })
    this.tell('won')
    return false
  }

  private crawlsOn(snake: Snake): void {
    if (meet(snake, this.frog)) {
      // A snake needs several steps to cross the frog; without this check each would cost a life.
      if (this.frog.alive) this.die()
      return
    }
    const fly = this.flies.find((fly) => fly.alive && meet(snake, fly))
    if (fly) this.flyAway(fly)
  }

  private moveFlies(): void {
    for (const fly of this.flies) {
      if (!fly.alive) continue
      // Of ten moods, one makes it fly away, two make it flap on the spot, and seven do nothing.
      const mood = this.below(10)
      if (mood === 1) this.flyAway(fly)
      else if (mood === 0 || mood === 2) animate(fly, flap)
    }
  }

  private flyAway(fly: Living): void {
    // Without itself, or its old place would be closed to it.
    const others = [this.frog, ...this.rocks, ...this.snakes, ...this.flies.filter((other) => other !== fly)]
    const { x, y, heading } = this.place('fly', () => this.somewhere('fly', 100), others)
    Object.assign(fly, { x, y, heading })
    this.tell('buzz')
  }

  private moveSnakes(): void {
    for (const snake of this.snakes) {
      // Three times out of four nothing new begins; a crawl already under way goes on in `step`.
      if (this.below(4) > 0) continue
      const { y, height, heading } = snake
      // Gone once y is below -250 on the way up, or above 560 + 125 = 685 on the way down. It may
      // enter again in the same turn.
      if (heading === 90 ? y + height < 0 : y - height / 2 > playArea.height) snake.alive = false
      if (snake.alive || this.enter(snake)) animate(snake, crawl, 0, snake.heading === 90 ? -6 : 6)
    }
  }

  /** False when there is no room for it yet. */
  private enter(snake: Snake): boolean {
    const others = [...this.rocks, ...this.snakes.filter((other) => other !== snake)]
    // Only the first time does a snake keep clear of the frog's column.
    if (!snake.entered) others.push(this.frog)
    // A rock at x = 400 closes what is within 50 + 56 = 106 of it: the columns from 300 to 500.
    const free = columns.filter((column) =>
      others.every(({ x, width }) => Math.abs(column - x) > 50 + width / 2),
    )
    if (free.length === 0) return false
    const heading = this.below(2) ? 90 : 270
    const y = heading === 90 ? playArea.height : 0
    Object.assign(snake, { x: free[this.below(free.length)], y, heading, alive: true, entered: true })
    this.tell('hiss')
    return true
  }

  /**
   * Rocks get an x from 130 to 813 and a y from 130 to 489; flies get 100 to 783 and 100 to 459.
   */
  private somewhere(kind: 'rock' | 'fly', from: number): Sprite {
    const heading = (this.below(4) * 90) as Heading
    return sprite(kind, from + this.below(684), from + this.below(360), heading)
  }

  /** Where it meets none of the others, if such a place is found soon. */
  private place(kind: keyof typeof kinds, candidate: () => Sprite, others: readonly Sprite[]): Sprite {
    // After eleven failures a twelfth candidate is taken unchecked, so things may overlap, but the
    // loops in the constructor always end.
    for (let left = 11; left > 0; left--) {
      const found = candidate()
      if (!others.some((other) => meet(found, other))) return found
    }
    console.log(`WARNING: out of pre-requisite creating ${kind}`)
    return candidate()
  }

  /**
   * From 0 to count - 1, provided that `random` stays below 1.
   */
  private readonly below = (count: number) => Math.floor(this.random() * count)
}

/** Where snakes come in. Further left, they would lie on the place where the frog comes back. */
const columns = Array.from({ length: 10 }, (_, place) => 200 + 50 * place)

/** The frog stops before its feet leave the board. */
const inside = (place: number, edge: number, size: number) =>
  place <= edge ? edge + 1 : place >= size - edge ? size - edge - 1 : place
