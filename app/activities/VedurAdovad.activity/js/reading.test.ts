// @vitest-environment happy-dom
import { EpubCFI } from '@likecoin/epub-ts'
import { expect, it } from 'vitest'
import { fromSaved, placeOn, toSaved } from './reading'

/**
 * Both prefixes are empty, and a book carries no more than its file name, so the two books differ
 * by that alone.
 */
const information = { fileprefix: '', imageprefix: '' }
const book = (file: string) => ({ title: '', author: '', image: '', file })

it('finds the book again that was open', () => {
  const library = { information, database: [book('a'), book('b')] }
  // The book handed over is the list's own object, because its place is looked up by identity; an
  // equal copy would not be found. The trip through JSON shows that nothing gets lost on the way
  // to the journal and back.
  const saved = JSON.parse(JSON.stringify(toSaved(library, library.database[1]!)))
  expect(saved).toEqual({ library, current: 1 })
  expect(fromSaved(saved)).toEqual({ library, book: library.database[1] })
  expect(toSaved(library, null)).toEqual({ library })
  expect(toSaved(library, book('of another library'))).toEqual({ library })
  // Two books have the places 0 and 1, so 2 is one past the end and the list opens instead.
  expect(fromSaved({ library, current: 2 })).toEqual({ library })
  expect(fromSaved('x')).toBeNull()
})

it('keeps the place while it is on the page, whatever the size', () => {
  const compare = (one: string, other: string) => new EpubCFI().compare(one, other)
  // The places differ only in the letter within one text, so comparing them comes down to
  // comparing numbers.
  const at = (letter: number) => `epubcfi(/6/4!/4/2/1:${letter})`
  const place = (start: number, end: number, kept?: number) =>
    placeOn({ start: at(start), end: at(end) }, kept === undefined ? undefined : at(kept), compare)
  expect(place(0, 90)).toBe(at(0))
  expect(place(50, 140, 90)).toBe(at(90)) // a larger page that begins earlier
  expect(place(90, 180, 0)).toBe(at(90)) // turned over
  // The end no longer belongs to the page: 90 isn't on the page from 0 to 90.
  expect(place(0, 90, 90)).toBe(at(0)) // turned back
  expect(place(90, 90, 90)).toBe(at(90)) // a page with nothing but a picture
})
