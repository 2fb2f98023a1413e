import { historyOf, record, redo, undo, type History } from 'vorla-web/kit/undo'
import type { Floating } from './floating'
import type { Content, Picture } from './messages'
import type { Snapshot } from './snapshot'
import type { Point, Surface } from './surface'

/** What a tool does while the child presses, moves and lets go; places are those of the surface. */
export interface Mode {
  onMouseDown(event: { point: Point }): void
  onMouseDrag(event: { point: Point }): void
  onMouseUp(event: { point: Point }): void
  /** Draws the stroke under way again, when another child has changed the whole picture. */
  redraw?(): void
}

export type ModeName = 'Pen' | 'Eraser' | 'Bucket' | 'Text' | 'Stamp' | 'Copy' | 'Paste'

/** States of the board that are kept, with the current one. */
const limit = 15

/** The board: the surface, what the child has chosen, and the way back and forth. */
export class PaintApp {
  /** False for who joined somebody's board: only the host can undo. */
  isHost = true
  isShared = false
  size = 5
  /** As palettes give them; the style sheet shows the same on the buttons. */
  color = { fill: 'rgb(255, 43, 52)', stroke: 'rgb(0, 95, 228)' }
  mode: ModeName = 'Pen'
  modes = {} as Record<ModeName, Mode>
  /** The text, stamp or piece that follows the pointer until it is put down. */
  currentElement: Floating | null = null
  history: History<Snapshot> = { undo: [], redo: [] }
  /** Tells the others what was drawn; nobody listens while the board isn't shared. */
  sendMessage: (content: Content) => void = () => {}

  constructor(
    readonly surface: Surface,
    private readonly buttons: { undo: HTMLElement; redo: HTMLElement },
  ) {}

  switchMode(mode: ModeName): void {
    this.saveCanvas()
    this.mode = mode
    this.handleCurrentFloatingElement()
  }

  saveCanvas(): void {
    this.recordPicture()
    if (this.isShared && !this.isHost) this.sendMessage({ action: 'saveCanvas' })
  }

  /** Keeps what the surface shows as a state to come back to. */
  recordPicture(): void {
    this.history = record(this.history, this.surface.snapshot(), { limit })
    this.displayUndoRedoButtons()
  }

  /** Begins the history with the picture on the surface: an undo never takes away what was opened. */
  startHistory(): void {
    this.history = historyOf(this.surface.snapshot())
    this.displayUndoRedoButtons()
  }

  /** A larger window is no step of the child's: the current state grows with it. */
  fillWindow(): void {
    this.surface.fillWindow()
    this.renewState()
  }

  undoCanvas(): void {
    this.travel(undo(this.history))
  }

  redoCanvas(): void {
    this.travel(redo(this.history))
  }

  clearCanvas(): void {
    this.surface.clear()
    this.saveCanvas()
  }

  /** Sends the whole picture, after a change that can't be told in fewer words. */
  sendPicture(): void {
    if (this.isShared) this.sendMessage({ action: 'toDataURL', data: this.picture() })
  }

  picture(): Picture {
    const { width, height } = this.surface
    return { width, height, src: this.surface.toDataURL() }
  }

  displayUndoRedoButtons(): void {
    const look = (usable: boolean) => (this.isHost && usable ? '1' : '0.4')
    this.buttons.undo.style.opacity = look(this.history.undo.length > 1)
    this.buttons.redo.style.opacity = look(this.history.redo.length > 0)
  }

  /** Drops what follows the pointer; a marked piece stays to be seen while it is copied and pasted. */
  handleCurrentFloatingElement(): void {
    const copying = this.mode === 'Copy' || this.mode === 'Paste'
    if (this.currentElement?.type !== 'copy/paste' || !copying) this.dropFloatingElement()
  }

  dropFloatingElement(): void {
    this.currentElement?.element.remove()
    this.currentElement = null
  }

  private renewState() {
    this.history = { ...this.history, undo: this.history.undo.with(-1, this.surface.snapshot()) }
  }

  private travel(history: History<Snapshot>): void {
    this.handleCurrentFloatingElement()
    if (history === this.history) return
    this.history = history
    this.surface.goTo(history.undo.at(-1)!)
    this.renewState()
    this.displayUndoRedoButtons()
    this.sendPicture()
  }
}
