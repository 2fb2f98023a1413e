import type { Core, NodeSingular } from 'cytoscape'
import type { Place } from './view'

const arrows: Record<string, Place> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
}
const distance = 20

/**
 * The board without a pointer: arrows go from thing to thing, Enter presses the one that is reached. When none is,
 * it presses a free place.
 */
export function pressWithKeys(cy: Core, onPress: (id: string | null, place: Place) => void): void {
  const board = cy.container()!
  const reached = () => cy.nodes('.reached')
  const release = () => reached().removeClass('reached')

  board.tabIndex = 0
  board.addEventListener('blur', release)
  board.addEventListener('keydown', (event) => {
    const way = arrows[event.key]
    if (way) {
      const from = reached().nonempty() ? reached() : cy.nodes('.marked')
      const next = nearest(cy, from.nonempty() ? from[0]!.position() : middle(cy), way)
      if (next) {
        release()
        next.addClass('reached')
        const { x1, y1, x2, y2 } = cy.extent()
        const { x, y } = next.position()
        if (x < x1 || x > x2 || y < y1 || y > y2) cy.center(next)
      }
    } else if (event.key === 'Enter' || event.key === ' ') {
      const thing = reached()[0]
      release()
      onPress(thing?.id() ?? null, thing ? { ...thing.position() } : freePlace(cy))
    } else if (event.key === 'Escape') release()
    else return
    event.preventDefault()
  })
}

export function middle(cy: Core): Place {
  const { x1, y1, w, h } = cy.extent()
  return { x: Math.round(x1 + w / 2), y: Math.round(y1 + h / 2) }
}

function nearest(cy: Core, from: Place, way: Place): NodeSingular | null {
  let best: { node: NodeSingular; far: number } | null = null
  cy.nodes().forEach((node) => {
    const [x, y] = [node.position().x - from.x, node.position().y - from.y]
    const along = x * way.x + y * way.y
    const far = along + 2 * Math.abs(x * way.y + y * way.x)
    if (along > 0 && (!best || far < best.far)) best = { node, far }
  })
  return (best as { node: NodeSingular } | null)?.node ?? null
}

/** Something new is about as large as what lies there. */
function freePlace(cy: Core): Place {
  const place = middle(cy)
  const boxes = cy.nodes().map((node) => node.boundingBox())
  const covers = ({ x1, x2, y1, y2, w, h }: (typeof boxes)[number]) =>
    x1 - w / 2 < place.x && place.x < x2 + w / 2 && y1 - h / 2 < place.y && place.y < y2 + h / 2
  for (let box = boxes.find(covers); box; box = boxes.find(covers)) {
    place.y = Math.ceil(box.y2 + box.h / 2 + distance)
  }
  return place
}
