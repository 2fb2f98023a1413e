/** Something that was drawn, as it can be drawn again. */
export interface Deed {
  draw(): void
  /** It travels as a picture of the whole board, which lacks what its sender hadn't seen yet. */
  isWhole: boolean
  /** It gives back what such pictures have taken from each other; strokes that its sender hadn't seen lie below it. */
  isMend?: boolean
}

interface Board<State> {
  snapshot(): State
  goTo(state: State): void
  /** Changes what was changed between two states, and nothing else. */
  repeat(before: State, after: State): void
}

/** Gives the others once more what a whole picture has taken from them. */
interface Again<State, D> {
  send(deeds: D[]): void
  /** What was changed between two states. Another whole picture would take away what comes meanwhile, and so on. */
  sendMend(before: State, after: State): void
}

const isStroke = ({ isWhole, isMend }: Deed) => !isWhole && !isMend

/** So many deeds are drawn again in a moment. */
const few = 100

/**
 * The picture on which several children draw. Everybody gets all deeds in one order, her own too: drawn in this order
 * they look the same for all. On top of them a child sees those of her own that are still on their way. Who is new
 * waits for the picture, which lies below all that was drawn since she came.
 */
export function commonPicture<State, D extends Deed>(
  board: Board<State>,
  again: Again<State, D>,
  isNew: boolean,
) {
  /** What everybody has: a state, and what was drawn on it since. */
  let common = board.snapshot()
  let since: D[] = []
  /** Own deeds that haven't come back, and how the board looked after whole ones. */
  const waiting: { deed: D; after: State | null }[] = []
  /** What has come from others while a whole picture was on its way. */
  let missed: D[] = []
  /** Whether something of the others lies on an own deed that comes after it. */
  let isMixed = false

  function show() {
    board.goTo(common)
    for (const { draw } of since) draw()
    for (const { deed } of waiting) deed.draw()
  }

  function settle() {
    if (waiting.length > 0) return
    if (isMixed) show()
    isMixed = false
    if (isNew || since.length < few) return
    common = board.snapshot()
    since = []
  }

  function mendCameBack() {
    const covered = missed.filter(isStroke)
    missed = waiting.some(({ after }) => after) ? missed.filter((deed) => !isStroke(deed)) : []
    if (covered.length === 0) return
    for (const { draw } of covered) draw()
    again.send(covered)
  }

  function wholeCameBack(deed: D, after: State) {
    const unseen = missed
    missed = []
    let all: State | null = null
    if (!unseen.every(isStroke)) {
      since.push(deed)
      show()
      all = board.snapshot()
    }
    common = after
    since = []
    if (unseen.length === 0) return
    show()
    if (all) {
      const before = board.snapshot()
      board.repeat(before, all)
      again.sendMend(before, all)
    }
    const strokes = unseen.filter(isStroke)
    for (const { draw } of strokes) draw()
    again.send(strokes)
  }

  return {
    /** Brings the board in order, so that it can be given to who has just come. */
    show,
    /** This child has drawn something, and sends it. */
    add(deed: D) {
      waiting.push({ deed, after: deed.isWhole ? board.snapshot() : null })
    },
    /** The next of her own deeds has come back. */
    comeBack() {
      const { deed, after } = waiting.shift()!
      if (after) wholeCameBack(deed, after)
      else since.push(deed)
      if (deed.isMend) mendCameBack()
      settle()
    },
    /** Another child has drawn something. */
    take(deed: D) {
      since.push(deed)
      if (waiting.some(({ deed, after }) => after || deed.isMend)) missed.push(deed)
      if (isStroke(deed)) deed.draw()
      else show()
      isMixed ||= waiting.length > 0
      settle()
    },
    get isNew() {
      return isNew
    },
    /** Whether something of hers hasn't reached the others. */
    get isWaiting() {
      return waiting.length > 0
    },
    /** She gets the picture of those who were there before; nothing when they have all left. */
    enter(draw = () => {}) {
      isNew = false
      draw()
      common = board.snapshot()
      show()
      settle()
    },
  }
}

export type CommonPicture<D extends Deed> = ReturnType<typeof commonPicture<unknown, D>>
