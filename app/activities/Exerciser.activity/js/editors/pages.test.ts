import { expect, it } from 'vitest'
import { firstPage, turnTo, withCurrent, withoutCurrent, type Pages } from './pages'

interface Question {
  id: number
  text: string
}
const rules = {
  blank: (id: number): Question => ({ id, text: '' }),
  isComplete: ({ text }: Question) => text !== '' && !text.endsWith('…'),
  isBegun: ({ text }: Question) => text !== '',
}
const questions = (...texts: string[]) => texts.map((text, index) => ({ id: index + 1, text }))
const write = (pages: Pages<Question>, text: string) => ({ ...pages, current: { ...pages.current, text } })

it('keeps each finished question when the author turns the page, forwards and back', () => {
  let pages = turnTo(write(firstPage([], rules), 'one'), 1, rules)
  expect(pages).toMatchObject({ saved: questions('one'), current: { id: 2, text: '' } })
  pages = turnTo(write(pages, 'two'), 0, rules)
  expect(pages).toMatchObject({ saved: questions('one', 'two'), current: { text: 'one' } })
  expect(withCurrent(write(pages, ''), rules)).toEqual(questions('one', 'two'))
})

it('keeps an unfinished question, but not in place of a finished one', () => {
  for (const before of [[], questions('W…')]) {
    expect(withCurrent(write(firstPage(before, rules), 'Who …'), rules)).toEqual(questions('Who …'))
  }
  const finished = firstPage(questions('one'), rules)
  expect(withCurrent(write(finished, 'o…'), rules)).toEqual(questions('one'))
  const back = turnTo(write(turnTo(finished, 1, rules), 'Who …'), 0, rules)
  expect(withCurrent(back, rules)).toEqual(questions('one', 'Who …'))
  expect(withCurrent(firstPage([], rules), rules)).toEqual([])
})

it.each([
  ['the second of three', ['a', 'b', 'c'], 1, ['a', 'c'], 'c'],
  ['the last of three', ['a', 'b', 'c'], 2, ['a', 'b'], 'b'],
  ['the only one', ['a'], 0, [], ''],
  ['one that is not saved yet', ['a', 'b'], 2, ['a', 'b'], 'b'],
])('deletes %s', (_, before, place, after, shown) => {
  const pages = turnTo(firstPage(questions(...before), rules), place, rules)
  expect(withoutCurrent(pages, rules)).toMatchObject({ saved: questions(...after), current: { text: shown } })
})
