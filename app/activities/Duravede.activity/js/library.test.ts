import { describe, expect, it } from 'vitest'
import {
  addItem,
  defaultTemplates,
  isShown,
  lettersOf,
  newLibrary,
  nextItem,
  readSaved,
  removeItem,
  words,
  type PictureItem,
} from './library'

const shown = (template: number, library = defaultTemplates) => library[template]!.images.filter(isShown)
const photo = { image: 'data:image/png;base64,AAAA' }

it.each([
  ['Zoé', 'Zoe'],
  ['Łucja', 'Lucja'],
  ['Ana María 7', 'AnaMaria'],
  ['さくら 12', ''],
])('writes the name %s as "%s"', (name, written) => {
  expect(lettersOf(name)).toBe(written)
  const first = newLibrary(name, ['sun'])[words]!.images[0]
  expect(first).toEqual({ text: written || 'sun' })
})

describe('the set on view', () => {
  it('shows each letter once, and "next" passes over the forms for words', () => {
    const { images } = defaultTemplates[0]!
    expect(shown(0)).toHaveLength(26)
    const order = [0]
    while (order.length < 27) order.push(nextItem(defaultTemplates[0]!, order.at(-1)!))
    expect(order.map((place) => (images[place] as PictureItem).letter).join('')).toBe(
      'abcdefghijklmnopqrstuvwxyza',
    )
  })

  it('loses exactly what is taken out, also one of two that are alike', () => {
    const twins = addItem(addItem(defaultTemplates, 4, photo), 4, photo)
    const one = removeItem(twins, 4, 7)
    expect(shown(4, one)).toHaveLength(7)
    expect(shown(4, removeItem(one, 4, 6))).toHaveLength(6)
    const sun = newLibrary('sun', ['sun', 'moon'])
    expect(removeItem(sun, words, 1)[words]!.images).toEqual([{ text: 'sun' }, { text: 'moon' }])
  })

  it('keeps hidden forms hidden when a letter is taken out', () => {
    const { images } = removeItem(defaultTemplates, 0, 0)[0]!
    expect(images.filter(isShown)).toHaveLength(25)
    expect(images[2]).toMatchObject({ letter: 'b', low: true, visible: false, delete: false })
  })
})

describe('the journal', () => {
  it('gives back all that was kept', () => {
    const library = addItem(removeItem(newLibrary('Ada', ['sun']), 0, 0), 4, photo)
    expect(readSaved(JSON.parse(JSON.stringify({ library, template: 4 })))).toEqual({ library, template: 4 })
  })

  it.each([
    ['nothing', null],
    ['too few sets', { library: defaultTemplates.slice(1), template: 0 }],
    ['a picture from elsewhere', { library: addItem(defaultTemplates, 4, { image: 'https://a.b/c.png' }) }],
    [
      'strokes without places',
      { library: addItem(defaultTemplates, 4, { ...photo, starts: [{}] as never }) },
    ],
  ])('refuses %s', (_, saved) => {
    expect(() => readSaved(saved)).toThrow()
  })
})
