import Delta from 'quill-delta'

/** How many pictures a story may have, in rows of three. */
export const sizes = [3, 6, 9] as const
export type Size = (typeof sizes)[number]

export interface Picture {
  /** Its name in the collection. */
  code: string
  /** A data address: the story keeps its pictures whatever becomes of the collection. */
  url: string
}

/**
 * Pictures, and what a child tells about them. On page 0 all pictures stand together; each of the next pages
 * has one. Every page has a text and a recording of its own.
 */
export interface Story {
  pictures: Picture[]
  /** Whether page 0 is on view. */
  grid: boolean
  /** The picture on view when it stands alone. */
  active: number
  texts: Delta[]
  /** Data addresses. */
  recordings: (string | null)[]
}

const emptyText = () => new Delta().insert('\n')

export function newStory(pictures: Picture[]): Story {
  const pages = Array.from({ length: pictures.length + 1 })
  return {
    pictures,
    grid: true,
    active: 0,
    texts: pages.map(emptyText),
    recordings: pages.map(() => null),
  }
}

export const pageOnView = ({ grid, active }: Story): number => (grid ? 0 : active + 1)

/** The letters of a text; every text ends with a new line. */
export const plainText = (text: Delta): string =>
  text.reduce((letters, { insert }) => letters + (typeof insert === 'string' ? insert : ''), '')

/** Whether there is something to read aloud. */
export const canBeRead = (text: Delta): boolean => plainText(text).length > 1

export const isWritten = (text: Delta): boolean => text.length() > 1

/** Whether something would be lost with it. */
export const isBegun = ({ texts, recordings }: Story): boolean =>
  texts.some(isWritten) || recordings.some(Boolean)

export const withText = (story: Story, page: number, text: Delta): Story => ({
  ...story,
  texts: story.texts.with(page, text),
})

export const withRecording = (story: Story, page: number, sound: string): Story => ({
  ...story,
  recordings: story.recordings.with(page, sound),
})
