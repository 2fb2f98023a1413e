import type { Core, EventObject, NodeSingular } from 'cytoscape'
import { followPointer, type Point } from '../kit/pointer'

export type Tap = Pick<EventObject, 'target' | 'position' | 'renderedPosition' | 'timeStamp'>

/**
 * While the ball of her hand lies on the board, any other finger would be the second one of a zoom. Here it moves the
 * thing on which it begins, and its taps are taps.
 */
export function followBesideHand(cy: Core, onTap: (tap: Tap) => void): void {
  const board = cy.container()!
  const onBoard = ({ x, y }: Point) => {
    const [pan, zoom] = [cy.pan(), cy.zoom()]
    return { x: (x - pan.x) / zoom, y: (y - pan.y) / zoom }
  }
  /** What was drawn last lies above. */
  const thingAt = ({ x, y }: Point) =>
    cy
      .nodes()
      .toArray()
      .sort((one, other) => one.numericStyle('z-index') - other.numericStyle('z-index'))
      .findLast((thing) => {
        const { x1, y1, x2, y2 } = thing.boundingBox()
        return x1 < x && x < x2 && y1 < y && y < y2
      })

  let isAlone = true
  let isBeside = false
  let thing: NodeSingular | undefined
  /** From the finger to the middle of the thing. */
  let offset: Point

  board.addEventListener('pointerdown', ({ isPrimary }) => (isAlone = isPrimary), true)
  followPointer(board, {
    press(point) {
      isBeside = !isAlone
      const place = onBoard(point)
      thing = isBeside ? thingAt(place) : undefined
      if (!thing) return
      const { x, y } = thing.position()
      offset = { x: x - place.x, y: y - place.y }
      thing.emit('grab')
    },
    tap(point) {
      if (!isBeside) return
      const position = onBoard(point)
      onTap({ target: thing ?? cy, position, renderedPosition: point, timeStamp: Date.now() })
    },
    drag(point) {
      const { x, y } = onBoard(point)
      thing?.position({ x: x + offset.x, y: y + offset.y }).emit('drag')
    },
    release() {
      thing?.emit('free')
      thing = undefined
    },
  })
  const holdStill = (event: Event) => {
    if (!thing) return
    event.stopPropagation() // or it would zoom
    event.preventDefault() // what `followPointer` would do now
  }
  board.addEventListener('touchmove', holdStill, { capture: true, passive: false })
}
