import { expect, test } from 'vitest'
import { fittingSize } from './fitting'

test('a text is as large as its card allows', () => {
  const size = (text: string) => fittingSize(text, (line) => line.length * 0.6)
  expect(size('A')).toBeGreaterThan(0.7)
  expect(size('10+9') * 4 * 0.6).toBeCloseTo(0.9, 1)
  expect(size('a b c d e f')).toBeGreaterThan(size('abcdef'))
  expect(size('word '.repeat(100))).toBeGreaterThan(0)
})
