// @vitest-environment happy-dom
import Delta from 'quill-delta'
import { expect, test } from 'vitest'
import { blocksOf } from './blocks'
import { odtDocument } from './odt'
import { wordDocument } from './word'

const png = 'data:image/png;base64,AAAA'

/** The document, known to be well-formed. */
function written(document: Delta, size = { width: 300, height: 150 }) {
  const text = odtDocument(blocksOf(document, [size]))
  // The parser doesn't throw on broken XML but leaves a parsererror element, whose text the failed
  // test then shows.
  const broken = new DOMParser().parseFromString(text, 'application/xml').querySelector('parsererror')
  expect(broken?.textContent).toBeUndefined()
  const body = /<\/text:sequence-decls>(.*)<\/office:text>/s.exec(text)![1]!
  // Maps the names of the collected styles to their attributes; fixed ones such as Picture have no
  // number after the letter and stay out.
  const styles = Object.fromEntries(
    [
      ...text.matchAll(/<style:style style:name="([PT]\d+)".*?<style:(?:text|paragraph)-properties(.*?)\/>/g),
    ].map(([, name, properties]) => [name!, properties!]),
  )
  return { body, styles }
}

test('plain text stands alone, marked text names its style', () => {
  expect(written(new Delta().insert('Tom & <Jerry>\n')).body).toBe(
    '\n<text:p>Tom &amp; &lt;Jerry&gt;</text:p>',
  )

  // Three runs each get a span, unlike the lone one above, and only the bold one a style.
  const { body, styles } = written(new Delta().insert('a ').insert('big', { bold: true }).insert('ger one\n'))
  expect(body).toBe(
    '\n<text:p><text:span>a </text:span><text:span text:style-name="T1">big</text:span>' +
      '<text:span>ger one</text:span></text:p>',
  )
  expect(styles).toEqual({ T1: expect.stringMatching(/^ fo:font-weight="bold"/) })
})

test('colours, sizes, fonts and alignment', () => {
  // 230 is e6 in hexadecimal, 40 pixels are 30 points, and comic is the value that stands for
  // Comic Sans MS.
  const look = { color: 'rgb(230, 0, 0)', size: '40px', font: 'comic' }
  const { body, styles } = written(new Delta().insert('red', look).insert('\n', { align: 'right' }))
  expect(body).toContain('<text:p text:style-name="P0"><text:span text:style-name="T1">red</text:span>')
  // In text from the left, "right" is written as the end.
  expect(styles['P0']).toContain('fo:text-align="end"')
  expect(styles['T1']).toMatch(/^ fo:color="#e60000" fo:font-size="30pt".* style:font-name="Comic Sans MS"$/)
})

test('a picture has a frame of the size that the page shows; one without data has none', () => {
  // The picture splits the paragraph, so an empty one stays before and behind it.
  const { body } = written(new Delta().insert({ image: png }).insert('\n'))
  expect(body).toMatch(
    /^\n<text:p><\/text:p>\n<text:p [^>]*><draw:frame .*"as-char".*<\/draw:frame><\/text:p>\n<text:p [^>]*><\/text:p>$/s,
  )
  expect(body).toContain('svg:width="7.92cm" svg:height="3.96cm"')
  // Shrunk to 400 by 800 pixels, with its shape kept: 800 times 0.0264 is 21.12.
  const photo = written(new Delta().insert({ image: png }).insert('\n'), { width: 500, height: 1000 })
  expect(photo.body).toContain('svg:width="10.56cm" svg:height="21.12cm"') // what a sheet has room for
  expect(written(new Delta().insert({ image: '//:0' }).insert('\n')).body).toBe('\n<text:p></text:p>')
})

test('Arabic begins on the right, whatever else is in the line', () => {
  // Neither the digit and brackets in front nor the bold Latin name behind makes the line begin on
  // the left.
  const text = new Delta()
    .insert('(1) مرحبا, ')
    .insert('Tom!', { bold: true })
    .insert('\n')
    .insert('عنوان')
    .insert('\n', { header: 1, align: 'center' })
  const { body, styles } = written(text)
  expect(body).toMatch(/<text:p text:style-name="P0">.*<text:h text:style-name="P1" text:outline-level="1">/s)
  expect(styles['P0']).toMatch(/ fo:text-align="right".* style:writing-mode="rl-tb"/)
  // An alignment that was chosen goes before the one that follows from the script.
  expect(styles['P1']).toMatch(/ fo:text-align="center".* style:writing-mode="rl-tb"/)
  const word = wordDocument('', blocksOf(text))
  expect(word).toMatch(/<p dir="rtl" style="text-align:right;.*<h1 dir="rtl" style="[^"]*text-align:center"/)
})

test('characters that no document may hold are left out', () => {
  // XML 1.0 allows neither of these control characters, not even escaped.
  expect(written(new Delta().insert('a\u0001b\u000bc\n')).body).toBe('\n<text:p>abc</text:p>')
})

test('lists stand in each other', () => {
  const list = new Delta()
    .insert('fruit')
    .insert('\n', { list: 'ordered' })
    .insert('apple', { italic: true })
    .insert('\n', { list: 'bullet', indent: 1 })
    .insert('milk')
    .insert('\n', { list: 'ordered' })
  // Without the styles only the nesting is compared.
  const word = wordDocument('', blocksOf(list)).replaceAll(/ style="[^"]*"/g, '')
  expect(word).toContain('<ol><li>fruit<ul><li><i>apple</i></li></ul></li><li>milk</li></ol>')
  // Milk goes on in the first ordered list, so there are two lists, not three.
  expect(written(list).body.match(/text:style-name="L\d"/g)).toEqual([
    'text:style-name="L1"',
    'text:style-name="L2"',
  ])
})
