import { isMobileDevice } from 'vorla-web/kit/device'
import type { Vector } from './solids'
import { down } from './tray'

interface Reading {
  y: number
  z: number
}

/** One of the two ways to hold a device sideways. */
const isTurned = () => screen.orientation?.angle === 270

const strong = 9.81
const weak = 3

/** Where dice fall to on a device that is held like this, sideways. */
export function gravityOf({ y, z }: Reading, turned: boolean): Vector {
  const side = turned ? 1 : -1
  if (y > 0) return [side * strong, -strong, 0]
  if (z <= 0) return [0, -strong, side * strong]
  if (y > -1) return z > 6 ? [0, -strong, -side * strong] : down
  return [-side * (y < (turned ? -2.7 : -2.8) ? weak : strong), -strong, 0]
}

/** As far as the sensor wavers on a device that lies still. */
const still = 0.5

/**
 * The reading that counts now: it follows the sensor only where that is clearly beyond it, so that dice come to rest.
 * A device that lies flat always counts as level, or they would lie otherwise the next time.
 */
export function steady(last: Reading, { y, z }: Reading): Reading {
  const follow = (last: number, now: number) => Math.min(now + still, Math.max(now - still, last))
  const tilt = follow(last.y, y)
  return { y: Math.abs(tilt) <= still ? 0 : tilt, z: follow(last.z, z) }
}

interface Accelerometer extends EventTarget, Reading {
  start(): void
  stop(): void
}
type AccelerometerClass = new (options: { frequency: number }) => Accelerometer

/** On tablets and phones the dice follow when the device is tilted, until the button is pressed. */
export function followTilt(button: HTMLButtonElement, fall: (gravity: Vector) => void): void {
  const { Accelerometer } = window as { Accelerometer?: AccelerometerClass }
  const sensor =
    Accelerometer && isMobileDevice(navigator.userAgent) ? new Accelerometer({ frequency: 60 }) : null
  button.disabled = !sensor
  if (!sensor) return

  let on = false
  function turn(next: boolean) {
    on = next
    button.classList.toggle('active', on)
    button.ariaPressed = String(on)
    if (on) return sensor!.start()
    sensor!.stop()
    fall(down)
  }
  let held: Reading | null = null
  sensor.addEventListener('reading', () => {
    held = steady(held ?? sensor, sensor)
    if (on) fall(gravityOf(held, isTurned()))
  })
  sensor.addEventListener('error', () => {
    console.log('This device feels no movement')
    turn(false)
    button.disabled = true
  })
  button.addEventListener('click', () => turn(!on))
  turn(true)
}
