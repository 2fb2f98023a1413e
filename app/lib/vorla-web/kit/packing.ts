/*
 * Texts made small, in the form that journals and messages hold: the one of the package `lz-string` for UTF-16.
 * That package takes a second or two for a megabyte, and a story with recordings has several.
 *
 * A text is cut into phrases, each of them an earlier phrase with one letter more, and becomes a list of their
 * numbers. These get one bit longer whenever there are as many phrases as fit.
 */

/** The first three numbers tell of a new letter that has 8 bits or 16, and of the end. */
const [shortLetter, longLetter, end] = [0, 1, 2]
const bitsInCharacter = 15
const allBits = 2 ** bitsInCharacter - 1
/** Characters below it mean something to old machines. */
const firstCharacter = 32
/**
 * So many phrases are remembered. Only photos and recordings have more, and to remember all of them would take
 * three times as long and save a tenth.
 */
const mostPhrases = 2 ** 19

export function pack(text: string): string {
  const numbers = new Int32Array(65536)
  const phrases = new Phrases(text.length)
  const bits = new BitWriter()
  let next = end + 1
  let [width, room] = [2, 2]
  const makeRoom = () => {
    if (--room === 0) room = 2 ** width++
  }

  let phrase = 0
  /** What the phrase consists of, if it is a letter that comes for the first time. */
  let newLetter = -1
  const write = () => {
    if (newLetter < 0) bits.write(phrase, width)
    else {
      const isLong = newLetter > 255
      bits.write(isLong ? longLetter : shortLetter, width)
      bits.write(newLetter, isLong ? 16 : 8)
      makeRoom()
    }
    makeRoom()
  }

  for (let at = 0; at < text.length; at++) {
    const letter = text.charCodeAt(at)
    const isNew = numbers[letter] === 0
    if (isNew) numbers[letter] = next++
    if (phrase > 0) {
      const longer = phrases.findOrAdd(phrase, letter, next)
      if (longer !== next) {
        phrase = longer
        newLetter = -1
        continue
      }
      next++
      write()
    }
    phrase = numbers[letter]!
    newLetter = isNew ? letter : -1
  }
  if (phrase > 0) write()
  bits.write(end, width)
  return `${bits.finish()} `
}

/** Empty for a text that is cut off or damaged, or gets longer than `longest`. */
export function unpack(packed: string, longest = Infinity): string {
  const bits = new BitReader(packed)
  const text = new Letters(packed.length * 4)
  // A phrase is a part of the text so far: where it begins there, and its length, by its number.
  let phrases = new Int32Array(2048)
  let next = end + 1
  let [width, room] = [2, 1]
  const add = (start: number, length: number) => {
    if (next * 2 === phrases.length) phrases = enlarged(phrases)
    phrases[next * 2] = start
    phrases[next * 2 + 1] = length
    next++
    if (--room === 0) room = 2 ** width++
  }

  let last = { start: -1, length: 0 }
  while (!bits.atEnd && text.length <= longest) {
    const number = bits.read(width)
    if (number === end) return text.toString()
    const here = text.length
    if (number < end) {
      text.push(bits.read(number === longLetter ? 16 : 8))
      add(here, 1)
    } else if (number < next) {
      text.repeat(phrases[number * 2]!, phrases[number * 2 + 1]!)
    } else if (number === next && last.start >= 0) {
      text.repeat(last.start, last.length + 1) // the phrase that is only about to get its number
    } else {
      return ''
    }
    if (last.start >= 0) add(last.start, last.length + 1)
    last = { start: here, length: text.length - here }
  }
  return ''
}

/** For what others send: a few letters can stand for a billion, and would stop the page. */
export const unpackMessage = (packed: string): string => unpack(packed, 10_000_000 + 100 * packed.length)

function enlarged(numbers: Int32Array<ArrayBuffer>): Int32Array<ArrayBuffer> {
  const larger = new Int32Array(numbers.length * 2)
  larger.set(numbers)
  return larger
}

/** Finds phrases by the phrase that they begin with, and their last letter. */
class Phrases {
  private readonly places: Int32Array
  private readonly beginnings: Int32Array
  private readonly lastLetters: Uint16Array

  constructor(letters: number) {
    // Letters have numbers too.
    const most = Math.min(letters * 2 + 3, mostPhrases)
    this.places = new Int32Array(2 ** Math.ceil(Math.log2(most * 1.5)))
    this.beginnings = new Int32Array(most)
    this.lastLetters = new Uint16Array(most)
  }

  /** Gives the number of a phrase; one that is new gets `next`, and is remembered while there is room. */
  findOrAdd(beginning: number, letter: number, next: number): number {
    const { places, beginnings, lastLetters } = this
    const last = places.length - 1
    let place = (Math.imul(beginning, 0x9e3779b1) ^ Math.imul(letter, 0x85ebca6b)) >>> 7
    for (;;) {
      place &= last
      const number = places[place]!
      if (number === 0) break
      if (beginnings[number] === beginning && lastLetters[number] === letter) return number
      place++
    }
    if (next >= mostPhrases) return next
    places[place] = next
    beginnings[next] = beginning
    lastLetters[next] = letter
    return next
  }
}

/** A text that grows. */
class Letters {
  length = 0
  private letters: Uint16Array

  constructor(expected: number) {
    this.letters = new Uint16Array(expected + 16)
  }

  push(letter: number) {
    this.grow(1)
    this.letters[this.length++] = letter
  }

  /** Says again what stands there; it may reach into what is only now being said. */
  repeat(start: number, length: number) {
    this.grow(length)
    for (let at = start; at < start + length; at++) this.letters[this.length++] = this.letters[at]!
  }

  toString(): string {
    const parts: string[] = []
    for (let at = 0; at < this.length; at += 8192) {
      parts.push(String.fromCharCode(...this.letters.subarray(at, Math.min(at + 8192, this.length))))
    }
    return parts.join('')
  }

  private grow(by: number) {
    if (this.length + by <= this.letters.length) return
    const larger = new Uint16Array((this.length + by) * 2)
    larger.set(this.letters)
    this.letters = larger
  }
}

/** Numbers go in with their lowest bit first, and fill a character from its highest one. */
class BitWriter {
  private readonly characters = new Letters(0)
  private bits = 0
  private filled = 0

  write(number: number, width: number): void {
    if (width > bitsInCharacter) {
      this.write(number & allBits, bitsInCharacter)
      return this.write(number >>> bitsInCharacter, width - bitsInCharacter)
    }
    this.bits |= number << this.filled
    this.filled += width
    if (this.filled < bitsInCharacter) return
    this.next()
    this.bits >>>= bitsInCharacter
    this.filled -= bitsInCharacter
  }

  finish(): string {
    this.next()
    return this.characters.toString()
  }

  private next() {
    this.characters.push(mirrored(this.bits & allBits) + firstCharacter)
  }
}

class BitReader {
  private at = 0
  private bits = 0
  private left = 0

  constructor(private readonly packed: string) {}

  get atEnd(): boolean {
    return this.at >= this.packed.length
  }

  read(width: number): number {
    if (width > bitsInCharacter) {
      return this.read(bitsInCharacter) | (this.read(width - bitsInCharacter) << bitsInCharacter)
    }
    if (this.left < width) {
      this.bits |= mirrored((this.packed.charCodeAt(this.at++) - firstCharacter) & allBits) << this.left
      this.left += bitsInCharacter
    }
    const number = this.bits & ((1 << width) - 1)
    this.bits >>>= width
    this.left -= width
    return number
  }
}

/** The bits of a character in the other order. */
function mirrored(bits: number): number {
  bits = ((bits >>> 1) & 0x5555) | ((bits & 0x5555) << 1)
  bits = ((bits >>> 2) & 0x3333) | ((bits & 0x3333) << 2)
  bits = ((bits >>> 4) & 0x0f0f) | ((bits & 0x0f0f) << 4)
  return ((bits >>> 8) | ((bits & 0xff) << 8)) >>> 1
}
