import { corridor, isAt, type Direction, type Maze, type Place } from './maze'

/** Each is a player of her own. */
export type Control = 'arrows' | 'wasd' | 'ijkl' | 'mouse'

export interface Colours {
  hue: number
  normal: string
  blocked: string
  visited: string
}

/** Any hue that can be told from those of the others. */
export function newColours(others: Colours[] = [], random = Math.random): Colours {
  const isNear = (hue: number) =>
    others.some((other) => Math.abs(((hue - other.hue + 540) % 360) - 180) < leastDistance)
  let hue: number
  do hue = Math.floor(360 * random())
  while (isNear(hue))
  const colour = (saturation: number, lightness: number) => `hsl(${hue}, ${saturation}%, ${lightness}%)`
  return { hue, normal: colour(90, 50), blocked: colour(90, 80), visited: colour(30, 80) }
}

/** In degrees: four players find room, whatever the first three have. */
const leastDistance = 50

/** In milliseconds. */
const stepTime = 40
const flashTime = 300

/** Somebody who runs along corridors, one cell after the other. */
export class Runner {
  private way: Place[] = []
  /** How long the step has lasted that she is making. */
  private stepped = 0
  private flash = 0

  constructor(
    private cell: Place,
    readonly colours: Colours,
  ) {}

  get isBlocked(): boolean {
    return this.flash > 0
  }

  get isStill(): boolean {
    return this.way.length === 0 && !this.isBlocked
  }

  get colour(): string {
    return this.isBlocked ? this.colours.blocked : this.colours.normal
  }

  /** Where she is seen, also between two cells. */
  get place(): Place {
    const [next = this.cell] = this.way
    const part = this.stepped / stepTime
    return {
      x: this.cell.x + (next.x - this.cell.x) * part,
      y: this.cell.y + (next.y - this.cell.y) * part,
    }
  }

  /** False at a wall. While she runs she doesn't listen. */
  run(maze: Maze, direction: Direction): boolean {
    if (this.way.length > 0) return true
    this.way = corridor(maze, this.cell, direction)
    if (this.way.length > 0) return true
    this.flash = flashTime
    return false
  }

  /** Lets time pass; `leave` gets each cell that she leaves. True when she has reached the goal. */
  pass(time: number, goal: Place, leave: (cell: Place) => void): boolean {
    this.flash = Math.max(0, this.flash - time)
    if (this.way.length === 0) return false
    this.stepped += time
    while (this.stepped >= stepTime && this.way.length > 0) {
      this.stepped -= stepTime
      leave(this.cell)
      this.cell = this.way.shift()!
      if (isAt(this.cell, goal)) return true
    }
    if (this.way.length === 0) this.stepped = 0
    return false
  }
}
