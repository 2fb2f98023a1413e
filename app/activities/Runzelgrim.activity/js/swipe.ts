import type { Place } from './field'
import type { Way } from './hunt'

/** Where a finger wants the fox to go; null when it moves aslant. A mere press means to the right. */
export function swipe(from: Place, to: Place): Way | null {
  const right = to.x - from.x
  const down = to.y - from.y
  const degrees = (Math.atan2(Math.abs(down), Math.abs(right)) * 180) / Math.PI
  if (degrees < 15) return right < 0 ? 'LEFT' : 'RIGHT'
  if (degrees > 75) return down > 0 ? 'DOWN' : 'UP'
  return null
}
