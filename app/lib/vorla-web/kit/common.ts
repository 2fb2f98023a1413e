/**
 * Something that several children change at the same time. What a child does shows at once, but counts only where
 * it stands in the server's order, which is the same for everybody: so it becomes equal on all pages. Her session
 * gives her own messages back (`ownMessages`).
 */
export class Common<State, Change> {
  /** With this child's changes that are still on their way. */
  now: State
  waiting: readonly Change[] = []
  /** What the others do until the state arrives that they have: it may not be in there yet. */
  private arriving: Change[] | null

  constructor(
    /** As everybody has it. Who has just come gets this; what is still on its way will reach her too. */
    public settled: State,
    private readonly after: (state: State, change: Change) => State,
    joins: boolean,
  ) {
    this.now = settled
    this.arriving = joins ? [] : null
  }

  /** Whether this child still waits for what the others have. */
  get isArriving(): boolean {
    return this.arriving !== null
  }

  /** Goes on from another state, as a child does who works alone. */
  begin(state: State): void {
    this.settled = this.now = state
    this.waiting = []
  }

  /** What the others have has come, or there is nobody to send it. */
  arrive(state: State = this.settled): void {
    this.settled = (this.arriving ?? []).reduce(this.after, state)
    this.arriving = null
    this.now = this.waiting.reduce(this.after, this.settled)
  }

  /** This child changes something, and tells the others. */
  change(change: Change): void {
    this.now = this.after(this.now, change)
    this.waiting = [...this.waiting, change]
  }

  /** A change has come from the server; null if it can't be read. */
  receive(change: Change | null, isOwn: boolean): void {
    if (isOwn) this.waiting = this.waiting.slice(1)
    if (change) {
      this.settled = this.after(this.settled, change)
      this.arriving?.push(change)
    }
    this.now = this.waiting.reduce(this.after, this.settled)
  }
}
