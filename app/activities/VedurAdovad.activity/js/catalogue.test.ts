// @vitest-environment happy-dom
import { existsSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { expect, it } from 'vitest'
import { addressFor, coverOf, fileOf, ownShelf, readCatalogue } from './catalogue'

const information = {
  fileprefix: 'https://example.org/',
  imageprefix: 'https://example.org/covers/',
  school: 7,
}

it('asks other libraries for the child’s language, and has its own books in three', () => {
  expect(addressFor('https://example.org/books', 'pt')).toBe('https://example.org/books?lang=pt')
  expect(addressFor('https://example.org/?class=3', 'fr')).toBe('https://example.org/?class=3&lang=fr')
  expect(addressFor(ownShelf, 'fr')).toMatch(/\/content\/books-fr\.json$/)
  expect(addressFor(ownShelf, 'pt')).toMatch(/\/content\/books-en\.json$/)
})

it('keeps what a library says about its books, and forgets that one was on its way', () => {
  const book = {
    title: 'Cat',
    author: 'Ada',
    image: '',
    file: 'cat.epub',
    pages: 12,
    location: 'epubcfi(/6/2)',
  }
  const read = readCatalogue({
    information,
    database: [{ ...book, spinner: true }, { title: 'None' }, null],
  })!
  expect(read).toEqual({ information, database: [book] })
  expect(fileOf(read, read.database[0]!)).toBe('https://example.org/cat.epub')
  expect(coverOf(read, read.database[0]!)).toBe('images/generic-book.svg')
  expect(readCatalogue('<html>')).toBeNull()
  expect(readCatalogue({ database: [] })).toEqual({ database: [] })
})

it.each(['en', 'fr', 'es'])('has all its own books in %s', (language) => {
  const app = resolve(import.meta.dirname, '../../..')
  const catalogue = readCatalogue(JSON.parse(readFileSync(`${app}/content/books-${language}.json`, 'utf8')))!
  const files = catalogue.database.flatMap((book) => [fileOf(catalogue, book), coverOf(catalogue, book)])
  expect(files.length).toBeGreaterThanOrEqual(10)
  expect(files.filter((file) => !existsSync(resolve(import.meta.dirname, '..', file)))).toEqual([])
})
