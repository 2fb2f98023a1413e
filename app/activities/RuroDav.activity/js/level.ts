import type { Direction, Maze, Place } from './maze'
import { newColours, Runner, type Colours, type Control } from './runner'

/** In milliseconds. */
export const openingTime = 900
export const winningTime = 1200

export type Phase = 'starting' | 'playing' | 'transition'

/** One maze and who runs through it at this computer. Time passes with `pass`. */
export class Level {
  phase: Phase = 'starting'
  /** How long the phase has lasted. */
  time = 0
  winner: { place: Place; colour: string } | null = null
  readonly runners = new Map<Control, Runner>()

  constructor(
    readonly maze: Maze,
    /** Who has a colour keeps it from level to level. */
    private readonly colours: Map<Control, Colours>,
    private readonly on: { blocked(): void; trail(cell: Place): void; won(): void; over(): void },
  ) {}

  /** Only the goal changes: its colour never rests. */
  get isStill(): boolean {
    return this.phase === 'playing' && [...this.runners.values()].every(({ isStill }) => isStill)
  }

  runner(control: Control): Runner {
    const runner = this.runners.get(control) ?? new Runner(this.maze.startPoint, this.coloursOf(control))
    this.runners.set(control, runner)
    return runner
  }

  run(control: Control, direction: Direction): void {
    if (this.phase === 'transition') return
    const runner = this.runner(control)
    const knocked = runner.isBlocked // a key that stays down knocks once
    if (!runner.run(this.maze, direction) && !knocked) this.on.blocked()
  }

  pass(time: number): void {
    const before = this.time
    this.time += time
    if (this.phase === 'transition') {
      if (before < winningTime && this.time >= winningTime) this.on.over()
      return
    }
    if (this.phase === 'starting' && this.time >= openingTime) this.phase = 'playing'
    for (const runner of this.runners.values()) {
      const { visited } = runner.colours
      const leave = (cell: Place) => {
        this.maze.visited[cell.x]![cell.y] = visited
        this.on.trail(cell)
      }
      if (runner.pass(time, this.maze.goalPoint, leave)) return this.win(runner)
    }
  }

  private win(runner: Runner) {
    this.phase = 'transition'
    this.time = 0
    this.winner = { place: this.maze.goalPoint, colour: runner.colours.normal }
    this.runners.clear()
    this.on.won()
  }

  private coloursOf(control: Control): Colours {
    const colours = this.colours.get(control) ?? newColours([...this.colours.values()])
    this.colours.set(control, colours)
    return colours
  }
}
