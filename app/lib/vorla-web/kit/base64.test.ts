import { expect, it } from 'vitest'
import { base64 } from './base64'

it('packs any letters, however long the text', () => {
  const text = 'é😀'.repeat(20_000)
  expect(Buffer.from(base64(text), 'base64').toString()).toBe(text)
})
