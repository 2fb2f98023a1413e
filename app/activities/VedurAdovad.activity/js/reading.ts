import { fields, isWhole } from 'vorla-web/kit/checks'
import { readCatalogue, type BookRecord, type Catalogue } from './catalogue'

/** What the journal keeps. */
export interface SavedReading {
  library: Catalogue
  /** Which book is open, if one is. */
  current?: number
}

export interface Reading {
  library: Catalogue
  book?: BookRecord
}

export function toSaved(library: Catalogue, book: BookRecord | null): SavedReading {
  const current = book ? library.database.indexOf(book) : -1
  return { library, ...(current >= 0 && { current }) }
}

/** Null when it isn't one. A book that isn't in the list leads to the list. */
export function fromSaved(saved: unknown): Reading | null {
  const { library: stored, current } = fields(saved)
  const library = readCatalogue(stored)
  if (!library) return null
  return isWhole(current, 0, library.database.length - 1)
    ? { library, book: library.database[current]! }
    : { library }
}

interface Page {
  start: string
  end: string
}

/**
 * The place to come back to. In another size, the same text lies on another page, which may begin earlier: as
 * long as the place is on it, it stays. So nobody is led back when a window changes its size.
 */
export function placeOn(
  { start, end }: Page,
  place: string | undefined,
  compare: (one: string, other: string) => number,
): string {
  const stays =
    place !== undefined && (place === start || (compare(place, start) >= 0 && compare(place, end) < 0))
  return stays ? place : start
}
