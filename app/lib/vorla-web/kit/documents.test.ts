import { expect, it } from 'vitest'
import { base64, brokenLines, escapeXml, odtImage } from './documents'
import { engineVoice } from './voices'

it('escapes what a document can’t hold', () => {
  expect(escapeXml('<b> & "c" \u0007\uD800 😀\n')).toBe('&lt;b&gt; &amp; &quot;c&quot;  😀\n')
})

it('packs any letters, however long the text', () => {
  const text = 'é😀'.repeat(20_000)
  expect(Buffer.from(base64(text), 'base64').toString()).toBe(text)
})

it('keeps the kind and the data of a picture', () => {
  const picture = odtImage('data:image/jpeg;base64,AAAA', { name: 'A "b"', width: '2cm', height: '1cm' })
  expect(picture).toContain('"image/jpeg"><office:binary-data>AAAA<')
  expect(picture).toContain('"A &quot;b&quot;"')
})

it.each([
  ['I can tie my shoes', ['I can tie', 'my shoes']],
  ['Donaudampfschiff ahoy', ['Donaudampfschiff', 'ahoy']],
  ['a "b" (c, d) e', ['a "b" (c,', 'd) e']],
  ['one, two\n\nthree', ['one, two', '', 'three']],
  ['学校学校学校学校学校学校', ['学校学校学校学校学校', '学校']],
])('breaks lines between words: %s', (text, lines) => {
  expect(brokenLines(text, 10, (line) => line.length)).toEqual(lines)
})

it.each([
  ['en-sc', 'en-gb-scotland'],
  ['pt', 'pt-br'],
  ['pt_BR', 'pt-br'],
  ['fr-FR', 'fr'],
  ['zh-yue', 'yue'],
  ['yor', undefined],
])('the voice of %s is %s', (code, voice) => expect(engineVoice(code)).toBe(voice))
