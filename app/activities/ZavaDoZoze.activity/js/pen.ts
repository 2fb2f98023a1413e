import { followPointer, type Point } from 'vorla-web/kit/pointer'
import { firstPresses } from 'vorla-web/presses'
import { wayTo, type Board, type Cell } from './life'

export interface Pen {
  /** Where the keys have led it; null while the board isn't used with them. */
  readonly cell: Cell | null
}

const steps: Record<string, Cell> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
}

/**
 * Calls `draw` with the cells that mouse or finger reach, or Enter presses. The arrows lead the pen over the
 * board; `draw` comes without cells then.
 */
export function penOn(canvas: HTMLCanvasElement, board: () => Board, draw: (cells: Cell[]) => void): Pen {
  let reached: Cell = [0, 0]
  /** By this stroke: a hand that trembles on a border changes a cell only once. */
  const touched = new Set<string>()
  const counts = firstPresses<string>()
  const sides = () => [board()[0]!.length, board().length] as const

  function cellAt({ x, y }: Point): Cell {
    const [columns, rows] = sides()
    return [Math.floor((x / canvas.clientWidth) * columns), Math.floor((y / canvas.clientHeight) * rows)]
  }

  followPointer(canvas, {
    press(point) {
      const wasStroke = touched.size > 1
      reached = cellAt(point)
      touched.clear()
      touched.add(String(reached))
      draw(counts(String(reached), point) || wasStroke ? [reached] : [])
    },
    drag(_, way) {
      const passed = way.map(cellAt).flatMap((cell) => {
        const cells = wayTo(reached, cell)
        reached = cell
        return cells
      })
      const cells = passed.filter((cell) => touched.size < touched.add(String(cell)).size)
      if (cells.length > 0) draw(cells)
    },
  })

  /** Over an edge it comes back on the other side, and after a new size it is on the board again. */
  function onBoard([column, row]: Cell): Cell {
    const [columns, rows] = sides()
    return [(column + columns) % columns, (row + rows) % rows]
  }

  canvas.tabIndex = 0
  canvas.addEventListener('keydown', (event) => {
    const step = steps[event.key]
    if (!step && event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    reached = onBoard(step ? [reached[0] + step[0], reached[1] + step[1]] : reached)
    draw(step ? [] : [reached])
  })
  for (const change of ['focus', 'blur']) canvas.addEventListener(change, () => draw([]))

  return {
    get cell() {
      return canvas.matches(':focus-visible') ? onBoard(reached) : null
    },
  }
}
