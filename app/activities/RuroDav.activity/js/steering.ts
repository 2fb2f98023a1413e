import { followKeys } from 'vorla-web/kit/keys'
import { followPointer } from 'vorla-web/kit/pointer'
import type { Direction, Place } from './maze'
import type { Control } from './runner'

/** For north, east, south and west. */
const keys: [Control, string[]][] = [
  ['arrows', ['ArrowUp', 'ArrowRight', 'ArrowDown', 'ArrowLeft']],
  ['wasd', ['w', 'd', 's', 'a']],
  ['ijkl', ['i', 'l', 'k', 'j']],
]

export interface Steered {
  run(control: Control, direction: Direction): void
  /** The middle of who follows the mouse, on the canvas. */
  middle(): Place | null
}

export function followPlayers(canvas: HTMLCanvasElement, { run, middle }: Steered): void {
  const moves = new Map(
    keys.flatMap(([control, names]) =>
      names.map((name, direction) => [name, { control, direction: direction as Direction }] as const),
    ),
  )
  const actions = Object.fromEntries([...moves.keys()].map((name) => [name, name]))
  const press = (name: string) => {
    const { control, direction } = moves.get(name)!
    run(control, direction)
  }
  followKeys(actions, press, { repeat: true })
  followPointer(canvas, {
    press(point) {
      const from = middle()
      if (from) run('mouse', towards(from, point))
    },
  })
}

/** The side on which a place lies. */
export function towards(from: Place, to: Place): Direction {
  const [right, down] = [to.x - from.x, to.y - from.y]
  if (right > Math.abs(down)) return 1
  if (Math.abs(down) > Math.abs(right)) return down > 0 ? 2 : 0
  return 3
}
