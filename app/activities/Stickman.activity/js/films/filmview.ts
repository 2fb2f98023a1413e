/*
 * Builds the box in which a film is turned into a figure. The constructor opens the dialog at
 * once, with two canvases, a counter and a progress bar. While frames are being extracted,
 * `advance` moves the bar and draws what was found; afterwards `play` loops over the frames and
 * enables the insert button. Closing the box aborts `signal` and settles `taken`, so a caller can
 * stop its work by the one and wait for the answer by the other.
 */
import { dialog } from 'vorla-web/dialog'
import type { L10n } from 'vorla-web/l10n'
import type { PoseFrame } from './extraction'
import { drawFigure, drawPerson, size } from './preview'

/** How long each pose is seen, in milliseconds. */
const pace = 200

/** Shows how a film becomes a figure, and then the moving figure, until the child takes it or closes the box. */
export class FilmView {
  /** Aborted as soon as the box is closed. */
  readonly signal: AbortSignal
  /** Whether she wants the figure. */
  readonly taken: Promise<boolean>
  readonly close: () => void
  private readonly person = Object.assign(document.createElement('canvas'), size)
  private readonly figure = Object.assign(document.createElement('canvas'), size)
  private readonly progress = Object.assign(document.createElement('progress'), {
    id: 'processing-progress',
    value: 0,
  })
  private readonly counter = document.createElement('output')
  private readonly insert: HTMLButtonElement
  private readonly box = document.createElement('div')

  constructor(private readonly l10n: L10n) {
    const closing = new AbortController()
    this.signal = closing.signal
    let answer: (taken: boolean) => void
    this.taken = new Promise((resolve) => (answer = resolve))
    // The handlers name `shown` before it is declared. That works because they run only on a
    // click, when the constructor has long assigned it.
    this.insert = choice('insert', l10n.get('Insert'), () => shown.close(true))
    this.insert.disabled = true
    const cancel = choice('cancel', l10n.get('Cancel'), () => shown.close())
    const waiting = document.createElement('div')
    waiting.className = 'spinner'
    this.counter.textContent = this.progress.ariaLabel = l10n.get('ProcessingVideo')
    this.box.className = 'film'
    this.box.append(this.person, this.figure, waiting, this.counter, this.progress, cancel, this.insert)
    const shown = dialog({
      content: this.box,
      closeButton: false,
      closeOutside: () => !this.insert.disabled, // while it works, a slip would end it
      onClosed(taken) {
        closing.abort()
        // Only a strict `true`, as the insert button gives, counts as yes; cancelling or `close()`
        // passes nothing and so answers false.
        answer(taken === true)
      },
    })
    this.close = () => shown.close()
  }

  /**
   * `part` is a fraction from 0 to 1, because the progress element keeps its default maximum of 1.
   * Without a frame the bar still moves, and the last drawn pose stays.
   */
  advance(part: number, frame: PoseFrame | null): void {
    this.progress.value = part
    if (frame) this.show(frame)
  }

  /**
   * Needs at least one frame, since the first step draws `frames[0]` at once. With three frames
   * `current` runs 0, 1, 2, 0, while the counter shows 1 to 3.
   */
  play(frames: readonly PoseFrame[]): void {
    const number = Object.assign(document.createElement('span'), { id: 'frame-number' })
    this.counter.replaceChildren(number, ` / ${frames.length}`)
    let current = 0
    const step = () => {
      this.show(frames[current]!)
      number.textContent = `${current + 1}`
      current = (current + 1) % frames.length
    }
    step()
    const timer = setInterval(step, pace)
    this.signal.addEventListener('abort', () => clearInterval(timer))
    this.box.classList.add('ready')
    this.insert.disabled = false
    this.insert.focus()
  }

  private show(frame: PoseFrame) {
    this.box.classList.add('found')
    drawPerson(this.person, frame, this.l10n.get)
    drawFigure(this.figure, frame)
  }
}

function choice(name: string, text: string, onClick: () => void): HTMLButtonElement {
  const button = document.createElement('button')
  button.className = `choice ${name}`
  button.textContent = text
  button.addEventListener('click', onClick)
  return button
}
