import jsQR from 'jsqr'
import { expect, test } from 'vitest'
import { codeOf } from './code'

/** Reads a code as a camera would see it, four pixels for each square. */
function read(code: boolean[][]): string | undefined {
  const across = (code.length + 8) * 4
  const pixels = new Uint8ClampedArray(across * across * 4).fill(255)
  for (let y = 0; y < across; y++)
    for (let x = 0; x < across; x++)
      if (code[(y >> 2) - 4]?.[(x >> 2) - 4]) pixels.fill(0, (y * across + x) * 4, (y * across + x) * 4 + 3)
  return jsQR(pixels, across, across)?.data
}

test.each(['Mia', 'À bientôt, señor Łukasz', 'https://school.example/?a=1&b=<2>', 'مرحبا', 'こんにちは 🐘'])(
  'a camera reads “%s” back',
  (text) => expect(read(codeOf(text)!)).toBe(text),
)

test('a code holds 1,273 letters, and fewer with accents', () => {
  expect(codeOf('a'.repeat(1273))).toHaveLength(177)
  expect(codeOf('a'.repeat(1274))).toBeNull()
  expect(codeOf('é'.repeat(637))).toBeNull()
})
