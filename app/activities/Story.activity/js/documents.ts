/*
 * Lays out a story for plain text, PDF and two kinds of word processor files. Page 0 is the text
 * for all pictures, and page n belongs to `pictures[n - 1]`. The PDF gets sections with fixed
 * places; the other two get blocks through `illustrated` and differ in how they show the pictures.
 */
import type Delta from 'quill-delta'
import { loadPicture } from 'vorla-web/kit/files'
import { blocksOf, type Block, type Picture, type Size } from 'vorla-web/richtext/blocks'
import type { Section } from 'vorla-web/richtext/pdf'
import { heightOf } from './gridpicture'
import { canBeRead, isWritten, plainText, type Story } from './story'

/*
 * A story as documents show it: the text for all pictures below them, then each picture with its own. Pages
 * without a text are left out.
 */

export const storyLetters = ({ texts }: Story): string => texts.filter(canBeRead).map(plainText).join('')

/** In millimetres, on sheets of A4. */
export const storySheets = ({ pictures, texts }: Story, gridImage: string): Section[] =>
  texts
    .map((text, page): Section => {
      // Nine pictures make the grid 100 high, three make it 40. A width of 100 at x 55 is centred
      // on a sheet 210 wide. Unwritten pages are filtered out only after this step, as `page` must
      // still match the pictures.
      const height = 100 * (page === 0 ? heightOf(pictures.length) : 1)
      const picture = { x: 55, y: page === 0 ? 20 : 10, width: 100, height }
      const url = page === 0 ? gridImage : pictures[page - 1]!.url
      return { text, top: page === 0 ? height + 20 : 120, pictures: [{ url, ...picture }] }
    })
    .filter(({ text }) => isWritten(text))

/** Three small pictures in a row, or a large one. */
export const wordBlocks = ({ pictures, texts }: Story): Promise<Block[]> =>
  illustrated(texts, (page) => {
    if (page > 0) return [[{ url: pictures[page - 1]!.url, width: 300, height: 300 }]]
    // Nine pictures make three rows: 0 to 2, 3 to 5 and 6 to 8. The count has to be a multiple of
    // three, or the last ones would be missing.
    const small = pictures.map(({ url }) => ({ url, width: 150, height: 150 }))
    return Array.from({ length: small.length / 3 }, (_, row) => small.slice(3 * row, 3 * row + 3))
  })

export const odtBlocks = ({ pictures, texts }: Story, gridImage: string): Promise<Block[]> =>
  illustrated(texts, (page) => {
    // Six pictures make the grid 0.7 times as high as wide, so 350.
    const width = 500
    if (page > 0) return [[{ url: pictures[page - 1]!.url, width, height: width }]]
    return [[{ url: gridImage, width, height: width * heightOf(pictures.length) }]]
  })

async function illustrated(texts: Delta[], picturesOf: (page: number) => Picture[][]): Promise<Block[]> {
  // The pages are prepared side by side; `Promise.all` still returns them in the order of the
  // story. An unwritten page gives an empty list, which `flat` makes disappear.
  const parts = texts.map(async (text, page) => {
    if (!isWritten(text)) return []
    const rows = picturesOf(page).map((row) => ({
      runs: row.map((picture) => ({ picture, look: {} })),
      look: { align: 'center' },
    }))
    return [...rows, ...blocksOf(text, await sizesIn(text))]
  })
  return (await Promise.all(parts)).flat()
}

/** A text that was pasted may have pictures of its own. */
function sizesIn(text: Delta): Promise<Size[]> {
  // An insert that isn't a string is taken as a picture. Without a width attribute `wanted` is
  // NaN, which counts as not given below.
  const pictures = text.ops.flatMap(({ insert, attributes }) =>
    typeof insert === 'object'
      ? [{ url: String(insert['image']), wanted: Number(attributes?.['width']) }]
      : [],
  )
  return Promise.all(
    pictures.map(async ({ url, wanted }) => {
      // A picture that can't be loaded counts as 0 by 0, and `|| 1` keeps the division below from
      // going through zero.
      const { naturalWidth = 0, naturalHeight = 0 } = (await loadPicture(url)) ?? {}
      // A width set in the text wins, even above 600. Otherwise a picture of 1200 by 900 becomes
      // 600 by 450.
      const width = wanted || Math.min(naturalWidth, 600)
      return { width, height: (width * naturalHeight) / (naturalWidth || 1) }
    }),
  )
}
