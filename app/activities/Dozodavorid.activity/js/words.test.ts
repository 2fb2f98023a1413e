import { describe, expect, it } from 'vitest'
import {
  back,
  cardsOf,
  cardsWith,
  counter,
  inLanguage,
  pageText,
  readPage,
  shownCards,
  turned,
} from './browsing'
import { ask, isEnough, matchText, readMatch } from './game'
import { placeText, readPlace } from './saved'
import { letterAt } from './song'
import { textIn, type Words } from './words'

/** Collection 0 has 20 words, three of them not in Spanish; collection 1 has two. */
const words: Words = {
  entries: Array.from({ length: 22 }, (_, number) => ({
    code: `w${number}`,
    text: `w${number}`,
    coll: number < 20 ? 0 : 1,
    en: 1,
    fr: 1,
    es: number < 3 ? 0 : 1,
  })),
  themes: [{ img: 0, text: 'things' }],
  collections: [
    { img: 0, text: 'many', theme: 0, entries: Array.from({ length: 20 }, (_, number) => number) },
    { img: 20, text: 'few', theme: 0, entries: [20, 21] },
  ],
  texts: { en: { w0: 'cat%27s and dog%27s' }, fr: {}, es: {} },
  letters: { en: { b: [1, 2, 3, 4, 5, 6, 7, 8, 9], w: [10, 11] }, fr: { b: [4, 5, 6] }, es: {} },
  elsewhere: '',
}

it('gives a text, or its key', () => {
  expect(textIn(words, 'en', 'w0')).toBe("cat's and dog%27s")
  expect(textIn(words, 'en', 'w1')).toBe('w1')
})

describe('looking around', () => {
  it('shows eight cards a page, of those that the language has', () => {
    const first = cardsOf(words, 'es', 0)
    const second = turned(first, 1)
    const third = turned(second, 1)
    expect([first, second, third].map(counter)).toEqual(['1/3', '2/3', '3/3'])
    expect([first, second, third].map((page) => shownCards(page).length)).toEqual([8, 8, 1])
    expect(turned(third, 1)).toBe(third)
    expect(turned(turned(third, -1), -1)).toEqual(first)
  })

  it.each(['-1|-1|-1', '0|-1|-1', '0|0|7', '4|b|7', '4|b|-1'])('comes back to %s', (text) => {
    expect(pageText(readPage(text, words, 'en'))).toBe(text)
  })

  it.each([
    ['a letter that the language lacks', '4|z|-1', '-1|-1|-1'],
    ['a page behind the last', '0|0|799', '0|0|15'],
    ['nonsense', 'x|y|z', '-1|-1|-1'],
    ['the themes, whatever stood there before', '-1|b|7', '-1|-1|-1'],
  ])('finds a way from %s', (_, text, found) => {
    expect(pageText(readPage(text, words, 'en'))).toBe(found)
  })

  it('begins anew in another language, or stays where that has nothing', () => {
    const letter = turned(cardsWith(words, 'en', 'b')!, 1)
    expect(inLanguage(letter, words, 'fr')).toMatchObject({ entries: [4, 5, 6], first: 0 })
    expect(inLanguage(letter, words, 'es')).toBe(letter)
    expect(pageText(back(letter))).toBe('-1|-1|-1')
  })
})

describe('playing', () => {
  it('asks for one of three different words, also where a letter has only two', () => {
    for (let turn = 0; turn < 200; turn++) {
      const { answer, cards } = ask(words, 'en', null)
      expect(new Set(cards).size).toBe(3)
      expect(cards).toContain(answer)
      for (const card of ask(words, 'en', { letter: 'b' }).cards)
        expect(words.letters.en['b']).toContain(card)
    }
  })

  it('offers no letter or collection with fewer than three words', () => {
    expect(isEnough(words, 'en', { letter: 'b' })).toBe(true)
    expect(isEnough(words, 'en', { letter: 'w' })).toBe(false)
    expect(isEnough(words, 'en', { letter: 'x' })).toBe(false)
    expect(isEnough(words, 'en', { collection: 1 })).toBe(false)
  })

  it.each([
    '-1|0||||',
    '7|2|listen|picture|Abcd.Letter|b',
    '6|3|letter1|listen|Abcd.Collection|0',
    '7|4|listen|picture||',
  ])('comes back to %s', (text) => expect(matchText(readMatch(text, words, 'en'), 1)).toBe(text))

  it('plays without a filter that has become too small', () => {
    expect(readMatch('5|1|picture|letter0|Abcd.Letter|w', words, 'en').filter).toBeNull()
    expect(readMatch('5|1|picture|letter0|Abcd.Collection|9', words, 'en').filter).toBeNull()
  })
})

it('reads where a child was, and nothing else', () => {
  const place = { screen: 'Learn', language: 'es', style: 2, detail: '1|4|7' } as const
  expect(placeText(place)).toBe('Abcd.Learn#es#2#1|4|7')
  expect(readPlace({ context: placeText(place), database: '' })).toEqual(place)
  expect(readPlace({ context: '#fr#0#' })).toEqual({ screen: null, language: 'fr', style: 0, detail: '' })
  for (const other of [null, [], 'text', {}, { context: 4 }, { context: 'Abcd.Learn#de#0#' }])
    expect(readPlace(other)).toBeNull()
})

it('shows each letter while it is sung', () => {
  expect([0, 974, 1073, 1100, 15062, 16000].map(letterAt)).toEqual(['A', 'C', 'C', '', 'Z', ''])
})
