import { describe, expect, it } from 'vitest'
import { newBalloon, tipOf, turned, withCornerAt, withTipAt, type Balloon } from './balloon'
import { larger, plainFont, readFont, smaller, type Font } from './lettering'
import { outline } from './outline'

const speech = newBalloon('GLOBE', [])

/** The same step again and again. */
const steps = <Thing>(thing: Thing, step: (thing: Thing) => Thing, times: number) =>
  Array.from({ length: times }, () => (thing = step(thing)))

describe('a balloon', () => {
  it('turns its tail once around', () => {
    expect(steps(speech, turned, 4).map((balloon) => [balloon.side, tipOf(balloon)])).toEqual([
      ['izq', { x: -25, y: 150 }],
      ['arriba', { x: 150, y: 25 }],
      ['der', { x: 225, y: 150 }],
      ['abajo', { x: 150, y: 175 }],
    ])
  })

  it('points where its tail is pulled, whichever side it leaves from', () => {
    const tips = steps(speech, turned, 4).map((balloon) => tipOf(withTipAt(balloon, { x: 300, y: 20 })))
    expect(tips).toEqual(Array(4).fill({ x: 300, y: 20 }))
  })

  it('never gets too small to be taken', () => {
    expect(withCornerAt(speech, { x: 150, y: 95 })).toMatchObject({ x: 100, y: 100, width: 20, height: 20 })
  })

  it('doesn’t hide behind the next one', () => {
    const three = [1, 2, 3].reduce<Balloon[]>((others) => [...others, newBalloon('CLOUD', others)], [])
    expect(three.map(({ x }) => x)).toEqual([100, 130, 160])
  })

  it('has a line that leads to the tip', () => {
    expect(outline(speech)).toMatch(/^M82\.64,149\.24A100,50,0,1,1,117\.36,149\.24L150\.00,175\.00Z$/)
    expect(outline(newBalloon('EXCLAMATION', []))).toContain('L150.00,175.00L')
    expect(outline(newBalloon('CLOUD', [])).match(/C/g)).toHaveLength(13)
  })
})

describe('letters', () => {
  const size = ({ size }: Font) => size

  it('grow and shrink in steps', () => {
    expect(steps(plainFont, larger, 8).map(size)).toEqual([18, 23, 29, 36, 45, 56, 70, 70])
    expect(steps({ ...plainFont, size: 30 }, smaller, 5).map(size)).toEqual([22, 16, 12, 9, 9])
  })

  it.each([
    ['Sans', 'Sans', false, false, 14],
    ['Sans 30', 'Sans', false, false, 30],
    ['Sans Bold 18', 'Sans', true, false, 18],
    ['Serif bold italic 9', 'Serif', true, true, 9],
    ['', 'Sans', false, false, 14],
  ])('read “%s”', (description, family, bold, italic, size) => {
    expect(readFont(description)).toEqual({ family, bold, italic, size })
  })
})
