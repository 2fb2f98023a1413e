import type { Metadata } from '../../journal/types'

/**
 * What an entry's metadata must be like, all of it. A value is a text, or several of which one must match:
 * "%x" is contained, ">5" and "<5" compare numbers, anything else is equal.
 */
export type Filter = { [metadataKey: string]: string | string[] }

/** An entry is offered when it matches any of the filters; without filters, always. */
export const matchesAny = (metadata: Metadata, filters: Filter[]): boolean =>
  filters.length === 0 || filters.some((filter) => matches(metadata, filter))

const matches = (metadata: Metadata, filter: Filter): boolean =>
  Object.entries(filter).every(([key, wanted]) => {
    const value = metadata[key]
    return Boolean(value) && [wanted].flat().some((one) => matchesValue(String(value), one))
  })

function matchesValue(value: string, wanted: string): boolean {
  const rest = wanted.slice(1)
  if (wanted.startsWith('%')) return value.includes(rest)
  if (wanted.startsWith('>')) return parseInt(value) > parseInt(rest)
  if (wanted.startsWith('<')) return parseInt(value) < parseInt(rest)
  return value === wanted
}
