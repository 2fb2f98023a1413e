import { expect, it } from 'vitest'
import { base64, base64OfBytes, toBlob } from './base64'

it('packs any letters, however long the text', () => {
  const text = 'é😀'.repeat(20_000)
  expect(Buffer.from(base64(text), 'base64').toString()).toBe(text)
})

it('makes a file of its address, also where that is taken apart', async () => {
  const bytes = Uint8Array.from({ length: 200_000 }, (_, place) => place * 7)
  const film = toBlob(`data:video/mp4;base64,${base64OfBytes(bytes)}`, 'video/mp4')
  expect(film.type).toBe('video/mp4')
  expect(Buffer.from(bytes).equals(Buffer.from(await film.arrayBuffer()))).toBe(true)
})
