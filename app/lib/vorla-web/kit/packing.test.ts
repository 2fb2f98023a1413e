import { compressToUTF16, decompressFromUTF16 } from 'lz-string'
import { expect, test } from 'vitest'
import { pack, unpack, unpackMessage } from './packing'

const random = (length: number, letters: number) =>
  Array.from({ length }, () => String.fromCharCode(Math.random() * letters)).join('')

test.each(
  Object.entries({
    'no text': '',
    'one letter': 'a',
    'the same letter': 'a'.repeat(5000),
    'letters of all kinds': 'Ada – é 猫 🐈 \ud83d \u0000\uffff'.repeat(9),
    'few letters': random(50_000, 4),
    'a sound': random(50_000, 64),
    'all letters': random(70_000, 65536),
  }),
)('packs %s as the package does, and unpacks it', (_, text) => {
  const packed = pack(text)
  expect(packed === compressToUTF16(text)).toBe(true)
  expect(unpack(packed) === text).toBe(true)
  expect(decompressFromUTF16(packed) === text).toBe(true)
})

test('packs a text as long as a photo so that the package can unpack it', () => {
  const photo = random(2_500_000, 64)
  const packed = pack(photo)
  expect(unpack(packed) === photo).toBe(true)
  expect(decompressFromUTF16(packed) === photo).toBe(true)
})

test('gives up a text that gets longer than wanted', () => {
  const packed = pack('a'.repeat(5000))
  expect(unpack(packed, 5000)).toHaveLength(5000)
  expect(unpack(packed, 4999)).toBe('')
})

test('a message may be long, but a short one stands for no endless text', () => {
  expect(unpackMessage(pack('a'.repeat(9_000_000)))).toHaveLength(9_000_000)
  expect(unpackMessage(pack('a'.repeat(12_000_000)))).toBe('')
})

test.each(['', pack('A story').slice(0, -3), pack('A story').slice(0, 2)])('%j is no whole text', (text) => {
  expect(unpack(text)).toBe('')
})
