/*
 * Shows one stopwatch and turns presses into new states of it. Each button but the one for removal
 * hands a new watch to `change`, which stores it and draws buttons and marks. While the watch
 * runs, `follow` renews the counter from frame to frame.
 */
import { mark, newStopwatch, reading, startOrStop, type Stopwatch } from './stopwatch'

const template = document.querySelector<HTMLTemplateElement>('#stopwatch')!

/** One stopwatch of the list, with its buttons. */
export class Row {
  /**
   * Must stay the first field: the ones below look for their parts in it as they are set.
   */
  readonly element = template.content.firstElementChild!.cloneNode(true) as HTMLElement
  private readonly counter = this.part('.counter')
  private readonly marks = this.part('.marks')
  private readonly startStopButton = this.part('.start-stop-button')
  private readonly resetButton = this.part<HTMLButtonElement>('.reset-button')

  constructor(
    public watch: Stopwatch,
    onRemove: (row: Row) => void,
  ) {
    this.startStopButton.onclick = () => this.change(startOrStop(this.watch, performance.now()))
    this.resetButton.onclick = () => this.change(newStopwatch())
    this.part('.mark-button').onclick = () => this.change(mark(this.watch, performance.now()))
    this.part('.remove').onclick = () => onRemove(this)
    // `this.watch` is already this watch, so it is drawn once and no loop starts.
    this.change(watch)
  }

  private change(watch: Stopwatch) {
    const running = watch.startedAt !== null
    // Has to be found out before `this.watch` is replaced. A mark on a running watch, or a double
    // press that changes nothing, gives false and so starts no second loop beside the first.
    const started = running && this.watch.startedAt === null
    this.watch = watch
    this.element.classList.toggle('running', running)
    this.startStopButton.classList.toggle('start', !running)
    this.startStopButton.classList.toggle('stop', running)
    this.startStopButton.toggleAttribute('data-quick', running) // only a second “stop” would be one too many
    this.startStopButton.title = running ? 'Stop' : 'Start'
    this.resetButton.disabled = running
    this.marks.textContent = watch.marks.join(' - ')
    if (started) this.follow()
    else this.showReading()
  }

  /**
   * An arrow function, so that `this` still holds when the browser calls it. The loop ends by
   * itself once the watch stands still or its row has left the page.
   */
  private follow = () => {
    this.showReading()
    if (this.watch.startedAt !== null && this.element.isConnected) requestAnimationFrame(this.follow)
  }

  private showReading() {
    const shown = reading(this.watch, performance.now())
    // The reading changes ten times a second, frames come more often: the page is touched only for
    // a new text.
    if (this.counter.textContent !== shown) this.counter.textContent = shown
  }

  private part<E extends HTMLElement = HTMLElement>(selector: string): E {
    return this.element.querySelector<E>(selector)!
  }
}
