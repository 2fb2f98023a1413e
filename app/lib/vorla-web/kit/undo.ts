/** States of some work: the last of `undo` is the current one, the last of `redo` comes back next. */
export interface History<S> {
  readonly undo: readonly S[]
  readonly redo: readonly S[]
}

export interface Keeping<S> {
  /** How many states are kept, with the current one. */
  limit: number
  /** Whether nothing has changed between two states; the same value if left out. */
  same?(a: S, b: S): boolean
}

export const historyOf = <S>(state: S): History<S> => ({ undo: [state], redo: [] })

/** Adds the state after a change; one that is the same adds nothing and keeps `redo`. */
export function record<S>(history: History<S>, now: S, { limit, same = Object.is }: Keeping<S>): History<S> {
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
