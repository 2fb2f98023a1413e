/**
 * Checks for what others send or have stored. A value that passes has its type, so nothing behind the check
 * needs to be suspicious.
 */

export type Fields = Record<string, unknown>

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** What stands in a record, to be checked one by one; nothing when it is none. */
export const fields = (value: unknown): Fields => (isRecord(value) ? value : {})

/** The fields of what an entry holds; throws when it is neither a record nor empty: then the entry stays as it is. */
export function storedFields(saved: unknown): Fields {
  if (saved !== null && !isRecord(saved)) throw new Error('Not a record')
  return fields(saved)
}

/** The same for a list: what can't be read is left out, but where nothing can be read, it is a list of something else. */
export function storedItems<Item>(saved: unknown, read: (item: unknown) => Item | null): Item[] {
  if (!Array.isArray(saved)) throw new Error('Not a list')
  const items = saved.map(read).filter((item) => item !== null)
  if (saved.length > 0 && items.length === 0) throw new Error('A list of something else')
  return items
}

export const isNumber = (value: unknown, least: number, most: number): value is number =>
  typeof value === 'number' && value >= least && value <= most

/** Such as a place in a list of eight: `isWhole(value, 0, 7)`. */
export const isWhole = (value: unknown, least: number, most: number): value is number =>
  isNumber(value, least, most) && Number.isInteger(value)

export const isText = (value: unknown, longest: number): value is string =>
  typeof value === 'string' && value.length <= longest

/** With a third argument, each item has to pass it too. */
export const isList = <Item = unknown>(
  value: unknown,
  longest: number,
  isItem?: (item: unknown) => item is Item,
): value is Item[] =>
  Array.isArray(value) && value.length <= longest && (!isItem || value.every((item) => isItem(item)))

/** A colour as palettes and colour fields give it: "#08f", "#0088ff" or "rgb(0, 136, 255)". */
export const isColour = (value: unknown): value is string =>
  typeof value === 'string' &&
  /^(#[\da-f]{3}|#[\da-f]{6}|rgb\( *\d{1,3} *, *\d{1,3} *, *\d{1,3} *\))$/i.test(value)

/** A picture that lies in its address. Any other address could tell a stranger who looks at it. */
export const isPicture = (value: unknown): value is string =>
  typeof value === 'string' && /^data:image\/[\w.+-]+;base64,[\w+/=]+$/.test(value)
