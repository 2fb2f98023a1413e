/** States of the board: the last of `undo` is the current one, the last of `redo` comes back next. */
export interface History<S> {
  readonly undo: readonly S[]
  readonly redo: readonly S[]
}

const limit = 15

/** Adds what is on the board now; a picture that hasn't changed adds nothing and keeps `redo`. */
export function record<S>(history: History<S>, now: S, same: (a: S, b: S) => boolean): History<S> {
  const last = history.undo.at(-1)
  if (last !== undefined && same(now, last)) return history
  return { undo: [...history.undo, now].slice(-limit), redo: [] }
}

export function undo<S>(history: History<S>): History<S> {
  if (history.undo.length < 2) return history
  return { undo: history.undo.slice(0, -1), redo: [...history.redo, history.undo.at(-1)!] }
}

export function redo<S>(history: History<S>): History<S> {
  if (history.redo.length === 0) return history
  return { undo: [...history.undo, history.redo.at(-1)!], redo: history.redo.slice(0, -1) }
}
