import { createUUID } from 'vorla-web/datastore'
import { followPointer, type Point } from 'vorla-web/kit/pointer'
import type { BoardView } from './boardview'
import { anySpin, type Die, type Look } from './die'
import type { Game } from './game'
import type { Kind } from './solids'

/** What the child has in her hand. */
export interface Hand {
  /** The kind of the next die; null: a press takes dice away. */
  kind: Kind | null
  look: Look
  colour: string
  /** Colour of the numbers. */
  ink: string
}

/** A press on the board drops a die there, or takes away the one that is there. */
export function playWith(hand: Hand, canvas: HTMLCanvasElement, game: Game, view: BoardView): void {
  function use(point: Point) {
    if (hand.kind === null) {
      const id = view.dieAt(point)
      if (id !== null) game.remove(id)
      return
    }
    const place = view.floorAt(point)
    if (place) game.add(newDie(hand, hand.kind), place.x, place.z)
  }

  followPointer(canvas, { tap: use })
  canvas.addEventListener('keydown', (event) => {
    if (!['Enter', ' '].includes(event.key)) return
    event.preventDefault()
    use({ x: canvas.clientWidth / 2, y: canvas.clientHeight / 2 })
  })
}

export const newDie = ({ look, colour, ink }: Hand, kind: Kind): Die => ({
  id: createUUID(),
  kind,
  look,
  colour,
  ink,
  spin: anySpin(),
})
