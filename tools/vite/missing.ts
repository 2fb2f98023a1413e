/**
 * Adds what the pages and their packages use and the oldest browsers lack. Schools still have Windows 7, whose last
 * Firefox is 115 and whose last Chrome is 109. As in `ahead.ts`, it is sent as text, and uses nothing from outside.
 */
export function addMissing(): void {
  const add = (place: object, parts: object) => {
    for (const [name, part] of Object.entries(Object.getOwnPropertyDescriptors(parts)))
      if (!(name in place)) Object.defineProperty(place, name, { ...part, enumerable: false })
  }

  add(Array.prototype, {
    toReversed(this: unknown[]) {
      return [...this].reverse()
    },
    toSorted(this: unknown[], order?: (a: unknown, b: unknown) => number) {
      return [...this].sort(order)
    },
    toSpliced(this: unknown[], ...change: [number, number, ...unknown[]]) {
      const list = [...this]
      list.splice(...change)
      return list
    },
    with(this: unknown[], index: number, value: unknown) {
      const list = [...this]
      list.splice(index, 1, value)
      return list
    },
  })

  for (const name of ['Busy', 'Expanded', 'Label', 'Pressed']) {
    const attribute = `aria-${name.toLowerCase()}`
    add(Element.prototype, {
      get [`aria${name}`]() {
        return (this as unknown as Element).getAttribute(attribute)
      },
      set [`aria${name}`](value: string | null) {
        const element = this as unknown as Element
        if (value === null) element.removeAttribute(attribute)
        else element.setAttribute(attribute, value)
      },
    })
  }

  // Letters with their accents, and pictures of several signs; words, also in scripts that have no blanks.
  const letters = /\p{RI}{2}|.(?:\p{M}|\p{EMod}|\u200D\P{M})*/gsu
  const unspaced = '\\u0E00-\\u0EFF\\u1000-\\u109F\\u1780-\\u17FF\\u3040-\\u9FFF'
  const words = new RegExp(
    `[${unspaced}]\\p{M}*|(?:[^\\P{L}${unspaced}]|[\\p{M}\\p{N}]|['’](?=\\p{L}))+|.`,
    'gsu',
  )
  add(Intl, {
    Segmenter: class {
      parts: RegExp
      constructor(_language?: string, { granularity = 'grapheme' } = {}) {
        this.parts = granularity === 'word' ? words : letters
      }
      segment(input: string) {
        return Array.from(input.matchAll(this.parts), ({ 0: segment, index }) => ({
          segment,
          index,
          input,
          isWordLike: /[\p{L}\p{N}]/u.test(segment),
        }))
      }
    },
  })

  if ('fontBoundingBoxAscent' in TextMetrics.prototype) return
  const { measureText } = CanvasRenderingContext2D.prototype
  CanvasRenderingContext2D.prototype.measureText = function (text) {
    const highest = measureText.call(this, 'Ấģ')
    return Object.assign(measureText.call(this, text), {
      fontBoundingBoxAscent: highest.actualBoundingBoxAscent,
      fontBoundingBoxDescent: highest.actualBoundingBoxDescent,
    })
  }
}
