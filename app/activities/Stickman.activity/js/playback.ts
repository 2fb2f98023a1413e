import { frameLoop, inSteps } from 'vorla-web/kit/frames'
import { stepped } from './scene'
import type { Stage } from './stage'

/** Frames a second at speed 1. */
const pace = 2

/** How long a frame is seen, in milliseconds. */
export const frameTime = (speed: number): number => 1000 / (pace * speed)

/** Runs all figures through their frames, again and again. */
export class Playback {
  speed = 1

  constructor(
    private readonly stage: Stage,
    private readonly onChange: (playing: boolean) => void,
  ) {}

  private readonly step = () => this.stage.change(stepped(this.stage.scene))
  private readonly loop = frameLoop(inSteps(() => frameTime(this.speed), this.step))

  get playing(): boolean {
    return this.loop.running
  }

  toggle(): void {
    if (this.playing) return this.pause()
    this.loop.start()
    this.step()
    this.onChange(true)
  }

  pause(): void {
    if (!this.playing) return
    this.loop.stop()
    this.onChange(false)
  }
}
