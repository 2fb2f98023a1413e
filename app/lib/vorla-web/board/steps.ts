/** What lies on a board, by id and in the order of drawing. The fields of a thing are plain values. */
export type Things<T> = ReadonlyMap<string, T>

/** What becomes of one thing: the fields that change, as they were and as they are then. Null: it isn't there. */
export interface Change<T> {
  id: string
  before: Partial<T> | null
  after: Partial<T> | null
}

/** What one press, stroke or letter changes; undone and done again as a whole. */
export type Step<T> = readonly Change<T>[]

/** An undo carries what it changes, as a new step does. */
export interface Deed<T> {
  action: 'update' | 'undo' | 'redo'
  step: Step<T>
}

export const put = <T>(id: string, thing: T): Change<T> => ({ id, before: null, after: thing })
export const remove = <T>(things: Things<T>, id: string): Change<T> => ({
  id,
  before: things.get(id) ?? null,
  after: null,
})

/** Only the fields that become different; none if the thing is gone or stays as it is. */
export function edit<T extends object>(things: Things<T>, id: string, fields: Partial<T>): Step<T> {
  const thing = things.get(id)
  const names = (Object.keys(fields) as (keyof T)[]).filter((name) => thing && thing[name] !== fields[name])
  if (!thing || names.length === 0) return []
  const only = (from: Partial<T>) => Object.fromEntries(names.map((name) => [name, from[name]])) as Partial<T>
  return [{ id, before: only(thing), after: only(fields) }]
}

/** What leads from one state to another. */
export function difference<T extends object>(from: Things<T>, to: Things<T>): Step<T> {
  const gone = [...from.keys()].filter((id) => !to.has(id)).map((id) => remove(from, id))
  return [
    ...gone,
    ...[...to].flatMap(([id, thing]) => (from.has(id) ? edit(from, id, thing) : [put(id, thing)])),
  ]
}

export const reversed = <T>(step: Step<T>): Step<T> =>
  step.toReversed().map(({ id, before, after }) => ({ id, before: after, after: before }))

export function afterDeed<T extends object>(things: Things<T>, { action, step }: Deed<T>): Things<T> {
  if (action === 'update') return changed(things, step)
  // What somebody else has changed since stays as she wants it.
  return changed(
    things,
    step.filter(({ id, before }) => isAs(things.get(id), before)),
  )
}

/** Things of which a step changes fields that others have changed since, and what it makes of them. */
export const replaced = <T extends object>(
  things: Things<T>,
  step: Step<T>,
): { theirs: T; own: Partial<T> }[] =>
  step.flatMap(({ id, before, after: own }) => {
    const theirs = things.get(id)
    return theirs && before && own && !isAs(theirs, before) && !isAs(theirs, own) ? { theirs, own } : []
  })

function changed<T extends object>(things: Things<T>, step: Step<T>): Things<T> {
  const next = new Map(things)
  for (const { id, before, after } of step) {
    const thing = next.get(id)
    if (after === null) next.delete(id)
    else if (before === null) next.set(id, after as T)
    else if (thing) next.set(id, { ...thing, ...after })
  }
  return next
}

const isAs = <T extends object>(thing: T | undefined, fields: Partial<T> | null): boolean =>
  thing && fields
    ? Object.entries(fields).every(([name, value]) => thing[name as keyof T] === value)
    : !thing && !fields
