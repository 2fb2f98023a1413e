import { loadDataUrl, loadJson } from 'vorla-web/kit/files'
import type { Picture, Size } from './story'

const collection = '../Dozodavorid.activity/'

/** Where a picture lies; those of letters have a code such as "lower_a". */
export function pictureAddress(code: string): string {
  const letter = code.charAt(6).toLowerCase()
  if (code.includes('lower_')) return `${collection}images/letters/${letter}0.png`
  if (code.includes('upper_')) return `${collection}images/letters/${letter}1.png`
  return `${collection}images/database/${code}.png`
}

export const fromCollection = async (code: string): Promise<Picture> => ({
  code,
  url: await loadDataUrl(pictureAddress(code), 'image/png'),
})

/** Pictures for a new story, no two the same. One that can't be had makes room for the next. */
export async function drawPictures(
  count: Size,
  load = fromCollection,
  codes?: string[],
  chance = Math.random,
): Promise<Picture[]> {
  const left = codes ?? (await allCodes())
  const drawn: Picture[] = []
  while (drawn.length < count) {
    const next = Array.from(
      { length: Math.min(count - drawn.length, left.length) },
      () => left.splice(Math.floor(chance() * left.length), 1)[0]!,
    )
    if (next.length === 0) throw new Error('There are too few pictures')
    for (const result of await Promise.allSettled(next.map(load)))
      if (result.status === 'fulfilled') drawn.push(result.value)
  }
  return drawn
}

async function allCodes(): Promise<string[]> {
  const entries = await loadJson<{ code: string }[]>(`${collection}database/db_meta.json`)
  return entries.map(({ code }) => code)
}
