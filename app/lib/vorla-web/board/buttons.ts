import type { L10n } from '../l10n'
import type { SharedBoard } from './shared'
import type { Zoom } from './view'
import { zoomPalette } from './zoompalette'

export interface BoardButtonsOptions<Mode> {
  board: Pick<SharedBoard<never>, 'undo' | 'redo' | 'canUndo' | 'canRedo'>
  /** What a press on the board can do, by the names of the buttons; the first one is marked in the page. */
  modes: readonly Mode[]
  onMode(mode: Mode): void
  /** Comes before anything else: an open edit ends. */
  finish(): void
  zoom(way: Zoom): void
}

export const button = (name: string): HTMLButtonElement => document.querySelector(`#${name}-button`)!

/** The part of the toolbar that boards have in common: "nodetext", "delete" and more modes, "undo", "redo", "zoom". */
export function boardButtons<Mode extends string>(options: BoardButtonsOptions<Mode>) {
  const { board, modes, onMode, finish, zoom } = options

  function switchTo(mode: Mode) {
    finish()
    for (const name of modes) {
      button(name).classList.toggle('active', name === mode)
      button(name).ariaPressed = String(name === mode)
    }
    onMode(mode)
  }

  for (const name of modes) button(name).addEventListener('click', () => switchTo(name))
  for (const way of ['undo', 'redo'] as const) {
    button(way).addEventListener('click', () => {
      finish()
      board[way]()
    })
  }

  return {
    switchTo,
    showSteps() {
      button('undo').disabled = !board.canUndo
      button('redo').disabled = !board.canRedo
    },
    /** As soon as there are texts; `more` are the page's own buttons and the keys of their titles. */
    name(l10n: L10n, more: Record<string, string>) {
      const titles = {
        nodetext: 'nodetextTitle',
        delete: 'removeButtonTitle',
        undo: 'undoButtonTitle',
        redo: 'redoButtonTitle',
        zoom: 'zoomButtonTitle',
        png: 'pngButtonTitle',
        ...more,
      }
      for (const [name, key] of Object.entries(titles)) button(name).title = l10n.get(key)
      zoomPalette(button('zoom'), zoom)
    },
  }
}
