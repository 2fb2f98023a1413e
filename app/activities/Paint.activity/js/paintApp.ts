import { historyOf, record, redo, undo, type History } from 'vorla-web/kit/undo'
import type { Floating } from './floating'
import type { Content, Picture } from './messages'
import { looksLike, type Snapshot } from './snapshot'
import type { Point, Surface } from './surface'

/** What a tool does while the child presses, moves and lets go; places are those of the surface. */
export interface Mode {
  onMouseDown(event: { point: Point }): void
  onMouseDrag(event: { point: Point }): void
  onMouseUp(event: { point: Point }): void
}

export type ModeName = 'Pen' | 'Eraser' | 'Bucket' | 'Text' | 'Stamp' | 'Copy' | 'Paste'

/** States of the board that are kept, with the current one. */
const limit = 15

/** The board: the surface, what the child has chosen, and the way back and forth. */
export class PaintApp {
  /** False for who joined somebody's board: only the host can undo. */
  isHost = true
  size = 5
  /** As palettes give them; the style sheet shows the same on the buttons. */
  color = { fill: 'rgb(255, 43, 52)', stroke: 'rgb(0, 95, 228)' }
  mode: ModeName = 'Pen'
  modes = {} as Record<ModeName, Mode>
  /** The text, stamp or piece that follows the pointer until it is put down. */
  currentElement: Floating | null = null
  history: History<Snapshot> = { undo: [], redo: [] }
  /** What each of the others is drawing at this moment: an undo leaves it there. */
  readonly underWay = new Map<string, (() => void)[]>()
  /** Tells the others what was drawn, and how to draw it again; nobody listens while the board isn't shared. */
  sendMessage: (content: Content, draw?: () => void) => void = () => {}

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
    if (!this.isHost) this.sendMessage({ action: 'saveCanvas' })
  }

  /** Keeps what the surface shows as a state to come back to. */
  recordPicture(): void {
    this.history = record(this.history, this.surface.snapshot(), { limit, same: looksLike })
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
    const clear = () => this.surface.clear()
    clear()
    this.saveCanvas()
    this.sendMessage({ action: 'clearCanvas' }, clear)
  }

  draw(content: Content, draw: () => void): void {
    draw()
    this.sendMessage(content, draw)
  }

  /** Makes a change that can't be told in fewer words than the whole picture. */
  changePicture(change: () => void): void {
    change()
    this.saveCanvas()
    this.sendPicture(change)
  }

  sendPicture(change: () => void): void {
    if (this.surface.isShared) this.sendMessage({ action: 'toDataURL', data: this.picture() }, change)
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
    const before = this.surface.snapshot()
    this.surface.goTo(history.undo.at(-1)!)
    for (const strokes of this.underWay.values()) strokes.forEach((draw) => draw())
    this.renewState()
    const after = this.surface.snapshot()
    this.displayUndoRedoButtons()
    this.sendPicture(() => this.surface.repeat(before, after))
  }
}
