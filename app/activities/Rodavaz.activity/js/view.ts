/*
 * Draws the board as positioned elements and animates moves. `blocks` holds the elements in the
 * same columns and rows as the board's numbers, and the other functions find an element by its
 * place there. `show` rebuilds everything, whereas `move` keeps the remaining elements and gives
 * them new places, then tidies up after `moveLength`. Sizes and positions are handed over as CSS
 * custom properties, and `placeOf` reads the number of columns back from them.
 */
import { heightOf, take, type Board, type Place } from './board'
import { boardOf, chosen, type Game } from './game'
import { palette } from './saved'
import { partsOf, smile } from './smile'

export interface BoardView {
  /** Shows another board at once. */
  show(game: Game): void
  /** The group that was chosen goes, and the others fall into their new places. */
  move(from: Game, to: Game): void
  /** Marks the cursor and its group. */
  mark(game: Game): void
  /** A move can still be seen. */
  readonly moving: boolean
  /**
   * May lie outside the board; the caller has to check it, as `point` does.
   */
  placeOf(event: MouseEvent): Place
}

/** Milliseconds that a move can be seen. */
const moveLength = 400

export function boardView(element: HTMLElement, name: (place: Place, colour: number) => string): BoardView {
  /** In the order of the board's own blocks. */
  let blocks: HTMLElement[][] = []
  const cursor = cell('span', 0)
  cursor.id = 'cursor'
  let landing = 0

  /** The fewer there are, the larger they get. */
  function fit(columns: number, rows: number) {
    element.style.setProperty('--columns', String(columns))
    element.style.setProperty('--rows', String(rows))
  }

  function lay(board: Board) {
    board.forEach((colours, column) =>
      colours.forEach((colour, row) => {
        // `blocks` must already match this board in shape, so it is filled or reduced before `lay`
        // is called.
        const block = blocks[column]![row]!
        put(block, [column, row])
        block.ariaLabel = name([column, row], colour)
      }),
    )
  }

  function show(game: Game) {
    // Ends a move that is still running. Otherwise its timer would later mark the old game on the
    // new blocks, where its places may not exist.
    clearTimeout(landing)
    element.classList.remove('moving')
    if (game.won !== null) return showSmile(game.won)
    const board = boardOf(game)
    blocks = board.map((colours) =>
      colours.map((colour) => {
        const block = cell('button', colour)
        block.classList.add('block')
        block.tabIndex = -1 // the arrow keys lead over the board
        return block
      }),
    )
    // The cursor is one element that is kept and put back with each new board.
    element.replaceChildren(...blocks.flat(), cursor)
    fit(board.length, heightOf(board))
    lay(board)
    mark(game)
  }

  function mark(game: Game) {
    // Must run while `blocks` matches the game's board, because the chosen places are looked up in
    // it.
    for (const block of element.querySelectorAll('.chosen')) block.classList.remove('chosen')
    for (const [column, row] of chosen(game)) blocks[column]![row]!.classList.add('chosen')
    put(cursor, game.cursor)
  }

  function showSmile(colour: number) {
    blocks = []
    fit(smile.columns, smile.rows)
    const part = (places: Place[], delay: number) =>
      places.map((place) => {
        const dot = cell('span', colour)
        dot.classList.add('smile')
        dot.style.animationDelay = `${delay}ms`
        put(dot, place)
        return dot
      })
    // Replaces the blocks and the cursor too; the outline starts after 100 milliseconds, eyes and
    // mouth after 200.
    element.replaceChildren(...part(partsOf('o'), 100), ...part(partsOf('#'), 200))
  }

  return {
    show,
    mark,
    move(from, to) {
      // Group and elements are looked up before `blocks` changes, as the places belong to the
      // earlier board. `take` then applies to the elements the same rule as to the numbers, so
      // both stay in step.
      const group = chosen(from)
      const gone = group.map(([column, row]) => blocks[column]![row]!)
      element.classList.add('moving')
      for (const block of gone) block.classList.add('gone')
      blocks = take(blocks, group)
      lay(boardOf(to))
      // The removed blocks stay in the page until now, so that their going can be seen. The size
      // is also fitted this late, so the cells keep their scale during the fall.
      landing = window.setTimeout(() => {
        element.classList.remove('moving')
        for (const block of gone) block.remove()
        if (to.won !== null) return showSmile(to.won)
        fit(boardOf(to).length, heightOf(boardOf(to)))
        mark(to)
      }, moveLength)
    },
    // The class itself is the state, so the styling and the answer can't disagree.
    get moving() {
      return element.classList.contains('moving')
    },
    placeOf({ clientX, clientY }) {
      const { left, bottom, width } = element.getBoundingClientRect()
      // With 12 columns in a width of 480 a cell measures 40, so a point 90 from the left and 50
      // above the bottom is in column 2, row 1. Cells are taken as square.
      const size = width / Number(element.style.getPropertyValue('--columns'))
      return [Math.floor((clientX - left) / size), Math.floor((bottom - clientY) / size)]
    },
  }
}

function cell(kind: 'button' | 'span', colour: number): HTMLElement {
  const element = document.createElement(kind)
  element.className = 'cell'
  element.style.setProperty('--colour', palette[colour]!)
  return element
}

/**
 * Counted in cells from the bottom left, not in pixels, so a new fit needs no new positions.
 */
function put({ style }: HTMLElement, [column, row]: Place) {
  style.setProperty('--x', String(column))
  style.setProperty('--y', String(row))
}
