import Delta, { Op } from 'quill-delta'
import { fits } from './changes'

/** A change on its way to the others. */
export interface SentChange {
  id: string
  /**
   * The last change that its writer had seen, null for none: what came after that happened at the same time.
   * Left out when she had seen all.
   */
  after?: string | null
  delta: Delta
}

/** What somebody who joins needs to go on from. */
export interface Beginning {
  text: Delta
  /** The latest changes, already in there. */
  recent: Pick<SentChange, 'id' | 'delta'>[]
}

/** Of the changes that came before the text did: those that aren't in there yet. */
export function notIn({ recent }: Beginning, early: readonly SentChange[]): SentChange[] {
  const last = recent.at(-1)?.id
  return early.slice(early.findIndex(({ id }) => id === last) + 1)
}

/** Nobody's change is this many others late. */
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
  private own: Delta[] = []
  private underWay: string | null = null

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

  /** This child has changed her text. */
  write(change: Delta): void {
    const [underWay, next] = this.own
    const delta = takeInLastLine(change, () =>
      this.own.reduce((text, own) => text.compose(own), this.text).length(),
    )
    if (!underWay) this.sendOff(delta)
    else this.own = [underWay, next?.compose(delta) ?? delta]
  }

  /** Takes the next change from the server; gives what is to be done to this child's text. */
  receive({ id, after, delta }: SentChange): Delta | null {
    if (id === this.underWay) return this.settleOwn(id)
    let change = delta
    for (const earlier of this.since(after)) change = earlier.delta.transform(change, true)
    return this.settle(id, change) ? this.besideOwn(change) : null
  }

  private settleOwn(id: string): Delta | null {
    const [change, ...next] = this.own
    const before = this.text
    this.own = next
    this.underWay = null
    const due = this.settle(id, change!) ? null : this.besideOwn(change!.invert(before))
    if (this.own[0]) this.sendOff(this.own[0])
    return due
  }

  /** What a change means for this child's text, which the others don't have yet as it is. */
  private besideOwn(change: Delta): Delta {
    this.own = this.own.map((own) => {
      const moved = change.transform(own, true)
      change = own.transform(change, false)
      return moved
    })
    return change
  }

  private sendOff(delta: Delta) {
    this.own = [delta]
    this.underWay = this.newId()
    this.send({ id: this.underWay, after: this.recent.at(-1)?.id ?? null, delta })
  }

  /** False for a change that would make the text too long: nobody takes it over. */
  private settle(id: string, delta: Delta): boolean {
    // Others may have given a format to what lies behind the end.
    const text = new Delta(this.text.compose(delta).filter(({ insert }) => insert !== undefined))
    const taken = fits(text) || text.length() < this.text.length()
    if (taken) this.text = text
    this.recent = [...this.recent, { id, delta: taken ? delta : new Delta() }].slice(-mostRecent)
    return taken
  }

  private since(id?: string | null) {
    if (id === undefined) return []
    return this.recent.slice(this.recent.findIndex((change) => change.id === id) + 1)
  }
}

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
