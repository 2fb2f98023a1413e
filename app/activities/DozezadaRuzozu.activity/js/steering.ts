import { followKeys } from 'vorla-web/kit/keys'
import { followPointer, type Point } from 'vorla-web/kit/pointer'

/** How a device is held, in metres per second squared. */
export interface Tilt {
  readonly x?: number | null
  readonly y?: number | null
}

export interface Steering {
  /** By how many pixels the child moves the ball in the next step. */
  sideways(x: number): number
  tilt(reading: Tilt): void
}

const push = 10
const perStep = 5

/** The child steers with the arrow keys, by pressing where the ball should go, or by tilting her device. */
export function steering(scene: HTMLElement, onPress: (point: Point) => void): Steering {
  /** Still to go: also the shortest press is a whole push. */
  let way = 0
  let finger: number | null = null
  let tilted = 0
  const keys = followKeys({ ArrowLeft: 'left', ArrowRight: 'right' }, (key) => {
    way = key === 'left' ? -push : push
  })
  followPointer(scene, {
    press(point) {
      finger = point.x
      onPress(point)
    },
    drag: ({ x }) => (finger = x),
    release: () => (finger = null),
  })

  const wanted = (x: number) => {
    if (finger !== null) return within(finger - x, push)
    if (tilted) return tilted * push
    if (keys.held('left')) return -push
    return keys.held('right') ? push : way
  }

  return {
    sideways(x) {
      way = wanted(x)
      const now = within(way, perStep)
      way -= now
      return now
    },
    tilt: (reading) => (tilted = directionOf(reading)),
  }
}

/** A device that lies on its side may do so either way up. */
export function directionOf({ x, y }: Tilt): -1 | 0 | 1 {
  if (typeof x !== 'number' || typeof y !== 'number' || Math.abs(y) <= 4.75) return 0
  return y > 0 === x < -4.5 ? -1 : 1
}

const within = (value: number, most: number) => Math.max(-most, Math.min(value, most))
