import { expect, it } from 'vitest'
import { escapeXml, odtImage, wordHtml } from './documents'

it('escapes what a document can’t hold', () => {
  expect(escapeXml('<b> & "c" \u0007\uD800 😀\n')).toBe('&lt;b&gt; &amp; &quot;c&quot;  😀\n')
})

it('keeps the kind and the data of a picture', () => {
  const picture = odtImage('data:image/jpeg;base64,AAAA', { name: 'A "b"', width: '2cm', height: '1cm' })
  expect(picture).toContain('"image/jpeg"><office:binary-data>AAAA<')
  expect(picture).toContain('"A &quot;b&quot;"')
})

it('writes a Word document in characters that every program reads the same way', () => {
  const document = wordHtml('“Ä”', '<p>😀 مرحبا</p>')
  expect(document).toMatch(/^<html[ -~]*<title>&#8220;&#196;&#8221;<[ -~]*<p>&#128512; &#1605;[ -~]*$/)
})
