import { frameLoop, inSteps } from 'vorla-web/kit/frames'
import { quickSounds } from 'vorla-web/kit/quicksounds'
import { drawingSurface } from 'vorla-web/kit/surface'
import { fields, isNumber } from 'vorla-web/kit/checks'
import { cellsOf, drawGoal, drawLevel, Ground } from './drawing'
import { Level } from './level'
import { newMaze, readMaze, withoutTrails, type Maze, type Place } from './maze'
import type { Colours, Control } from './runner'
import { followPlayers } from './steering'

/** About how many cells the first maze has, and how much larger each next one is. */
const firstSize = 60
const growth = 1.2

/** A maze with its size as the game counts it: the next one is larger by a part of that. */
export interface Stage {
  maze: Maze
  gameSize: number
}

/** From the journal or another player; null when it can't be played. */
export function readStage(maze: unknown, gameSize: unknown): Stage | null {
  const read = readMaze(maze)
  return read && { maze: read, gameSize: isNumber(gameSize, firstSize, 1e6) ? gameSize : firstSize }
}

/** The level on the screen, and what leads from one to the next. */
export class Game {
  stage: Stage | null = null
  /** Replaced while several children play: then a new maze is for everybody. */
  onNew = (stage: Stage): void => this.show(stage)
  onWon = (): void => {}
  onOver = (): void => this.next()

  private level: Level | null = null
  private readonly colours = new Map<Control, Colours>()
  private readonly ground = new Ground()
  private readonly sounds = quickSounds('sounds/tick.mp3', 'sounds/win.mp3')

  constructor(canvas: HTMLCanvasElement) {
    const surface = drawingSurface(canvas, (surface) => {
      if (this.level) drawLevel(surface, this.level, this.ground, performance.now())
    })
    const middleOf = (place: Place, maze: Maze) => {
      const { width, height } = cellsOf(maze, surface)
      return { x: (place.x + 0.5) * width, y: (place.y + 0.5) * height }
    }
    followPlayers(canvas, {
      run: (control, direction) => this.level?.run(control, direction),
      middle: () =>
        this.level && !this.isWon ? middleOf(this.level.runner('mouse').place, this.level.maze) : null,
    })
    // Its colour changes in small steps: more pictures would only tire a tablet.
    const glow = inSteps(50, () => drawGoal(surface, this.level!.maze, performance.now()))
    frameLoop((passed) => {
      const { level } = this
      const wasStill = level?.isStill
      level?.pass(passed)
      if (wasStill) glow(passed)
      else surface.draw()
    }).start()
  }

  get isWon(): boolean {
    return this.level?.phase === 'transition'
  }

  show(stage: Stage): void {
    this.stage = stage
    this.level = new Level(stage.maze, this.colours, {
      blocked: () => this.sounds.play('sounds/tick.mp3'),
      trail: (cell) => this.ground.mark(cell),
      won: () => {
        this.sounds.play('sounds/win.mp3')
        this.onWon()
      },
      over: () => this.onOver(),
    })
  }

  restart(): void {
    this.begin(firstSize)
  }

  next(): void {
    this.begin((this.stage?.gameSize ?? firstSize / growth) * growth)
  }

  restore(saved: unknown): void {
    const { maze, gameSize } = fields(saved)
    const stage = readStage(maze, gameSize)
    if (!stage) throw new Error('There is no maze in it')
    this.show({ ...stage, maze: withoutTrails(stage.maze) })
  }

  save(): Stage | undefined {
    return this.stage ? { ...this.stage, maze: withoutTrails(this.stage.maze) } : undefined
  }

  private begin(gameSize: number) {
    this.onNew({ maze: newMaze(gameSize, innerWidth / innerHeight), gameSize })
  }
}
