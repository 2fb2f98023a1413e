import Delta, { Op } from 'quill-delta'
import { fits } from './changes'

interface Change {
  delta: Delta
  /** Its writer goes on where she has just written: nobody else's letters come in between. */
  goesOn?: boolean
}

/** A change in its place among those of the others. */
export interface SettledChange extends Change {
  id: string
}

/** A change on its way to the others. */
export interface SentChange extends SettledChange {
  /**
   * The last change that its writer had seen, null for none: what came after that happened at the same time.
   * Left out when she had seen all.
   */
  after?: string | null
}

/** What somebody who joins needs to go on from. */
export interface Beginning {
  text: Delta
  /** The latest changes, already in there. */
  recent: SettledChange[]
}

/** Of the changes that came before the text did: those that aren't in there yet. */
export function notIn({ recent }: Beginning, early: readonly SentChange[]): SentChange[] {
  const last = recent.at(-1)?.id
  return early.slice(early.findIndex(({ id }) => id === last) + 1)
}

/** So many others may come before a change that is on its way. */
export const mostRecent = 200

/**
 * One text that several children write at the same time. The server gives all changes to everybody in one
 * order; each page puts them together by the same rules, so that all of them end up with the same text and
 * no letter is lost. A page has one change under way at a time and gathers the next ones meanwhile.
 */
export class SharedText {
  /** What everybody has, without the changes of this child that are still under way. */
  private text: Delta
  private recent: Beginning['recent']
  /** This child's changes that the others don't have yet: the one under way, then what came after it. */
  private own: Change[] = []
  private underWay: string | null = null
  /** What this child is writing, as a part of her text; she goes on at its end. */
  private passage = { from: 0, to: 0 }

  constructor(
    { text, recent }: Beginning,
    private readonly send: (change: SentChange) => void,
    private readonly newId: () => string,
  ) {
    this.text = text
    this.recent = recent
  }

  get beginning(): Beginning {
    return { text: this.text, recent: this.recent }
  }

  /** Whether the others don't have all of this child's changes yet. */
  get isWaiting(): boolean {
    return this.own.length > 0
  }

  /** This child has changed her text. */
  write(written: Delta): void {
    const [underWay, next] = this.own
    const delta = takeInLastLine(written, () =>
      this.own.reduce((text, own) => text.compose(own.delta), this.text).length(),
    )
    const change = { delta, goesOn: this.goesOn(delta) }
    if (!underWay) this.sendOff(change)
    else this.own = [underWay, next ? joined(next, change) : change]
  }

  /** Takes the next change from the server; gives what is to be done to this child's text. */
  receive({ after, ...sent }: SentChange): Delta | null {
    if (this.isForgotten(after)) {
      this.recent = [...this.recent.slice(1), { id: sent.id, delta: new Delta() }]
      if (sent.id === this.underWay) this.sendOff(this.own.reduce(joined))
      return null
    }
    const due = sent.id === this.underWay ? this.settleOwn(sent.id) : this.settleOther(sent, after)
    if (due) this.movePassage(due)
    return due
  }

  /** Where her cursor belongs after a change of the others: behind their words, unless she is writing there herself. */
  cursorAfter(change: Delta, cursor: number): number {
    const { from, to } = this.passage
    const inFront = change.transformPosition(cursor, true)
    const writes = from < to && inFront === to
    return writes || beginsLine(change) ? inFront : change.transformPosition(cursor)
  }

  /** Whether she goes on in her passage with this change, or begins another. */
  private goesOn(delta: Delta): boolean {
    this.movePassage(delta)
    const { from, to } = this.passage
    const start = startOf(delta)
    if (start === null) return false
    const goesOn = from < to && start === to
    this.passage = { from: goesOn ? from : start, to: endOf(writing(delta)) }
    return goesOn
  }

  private movePassage(change: Delta) {
    const { from, to } = this.passage
    this.passage = { from: change.transformPosition(from), to: change.transformPosition(to, true) }
  }

  private settleOther(sent: SettledChange, after: SentChange['after']): Delta | null {
    const change = this.since(after).reduce(
      (change, earlier) => ({
        ...change,
        delta: earlier.delta.transform(change.delta, isInFront(earlier, change)),
      }),
      sent,
    )
    return this.settle(change) ? this.besideOwn(change) : null
  }

  private settleOwn(id: string): Delta | null {
    const [change, ...next] = this.own
    const before = this.text
    this.own = next
    this.underWay = null
    const due = this.settle({ id, ...change! })
      ? null
      : this.besideOwn({ delta: change!.delta.invert(before) })
    if (this.own[0]) this.sendOff(this.own[0])
    return due
  }

  /** What a change means for this child's text, which the others don't have yet as it is. */
  private besideOwn({ delta, goesOn }: Change): Delta {
    this.own = this.own.map((own) => {
      const first = isInFront({ delta, goesOn }, own)
      const moved = delta.transform(own.delta, first)
      delta = own.delta.transform(delta, !first)
      return { ...own, delta: moved }
    })
    return delta
  }

  private sendOff(change: Change) {
    this.own = [change]
    this.underWay = this.newId()
    this.send({ id: this.underWay, after: this.recent.at(-1)?.id ?? null, ...change })
  }

  /** False for a change that would make the text too long: nobody takes it over. */
  private settle({ delta, ...change }: SettledChange): boolean {
    // Others may have given a format to what lies behind the end.
    const text = new Delta(this.text.compose(delta).filter(({ insert }) => insert !== undefined))
    const taken = fits(text) || text.length() < this.text.length()
    if (taken) this.text = text
    this.recent = [...this.recent, { ...change, delta: taken ? delta : new Delta() }].slice(-mostRecent)
    return taken
  }

  /** A line hung so long that nobody can tell where her change belongs: it counts for nobody, and she sends it again. */
  private isForgotten(id?: string | null) {
    return (
      id !== undefined && this.recent.length === mostRecent && !this.recent.some((change) => change.id === id)
    )
  }

  private since(id?: string | null) {
    if (id === undefined) return []
    return this.recent.slice(this.recent.findIndex((change) => change.id === id) + 1)
  }
}

/**
 * Whether `one`, which came first, also stands first where two children write at the same place. A new line never
 * cuts off what another child writes in front of it, and who goes on with a word isn't interrupted.
 */
function isInFront(one: Change, other: Change): boolean {
  const newLine = beginsLine(one.delta)
  if (newLine !== beginsLine(other.delta)) return !newLine
  return !other.goesOn || !!one.goesOn
}

const firstInsert = (delta: Delta) => delta.ops.findIndex(({ insert }) => insert !== undefined)

const beginsLine = (delta: Delta) => String(delta.ops[firstInsert(delta)]?.insert).startsWith('\n')

/** A change without the formats behind its last letter. */
const writing = (delta: Delta) =>
  new Delta(delta.ops.slice(0, delta.ops.findLastIndex(({ insert }) => insert !== undefined) + 1))

/** Where the writing in a change begins, in the text that it has made; null when it writes nothing. */
function startOf(delta: Delta): number | null {
  const first = firstInsert(delta)
  return first < 0 ? null : endOf(new Delta(delta.ops.slice(0, first)))
}

/** Where a change ends in the text that it has made. */
export const endOf = (change: Delta): number =>
  change.reduce((end, op) => (op.delete ? end : end + Op.length(op)), 0)

/** Two changes as one: it begins where the first one writes. */
const joined = (first: Change, next: Change): Change => ({
  delta: first.delta.compose(next.delta),
  goesOn: (startOf(first.delta) === null ? next : first).goesOn,
})

/**
 * Editors show an empty line behind the text. It is hers alone until she gives it a format, as for a list:
 * then it comes into the text.
 */
function takeInLastLine(change: Delta, lengthOfText: () => number): Delta {
  const last = change.ops.at(-1)
  if (!last?.retain || !last.attributes) return change
  const reaches = change.reduce((end, op) => (op.insert === undefined ? end + Op.length(op) : end), 0)
  if (reaches <= lengthOfText()) return change
  const whole = new Delta(change.ops.slice(0, -1))
  return whole.retain(Op.length(last) - 1, last.attributes).insert('\n', last.attributes)
}
