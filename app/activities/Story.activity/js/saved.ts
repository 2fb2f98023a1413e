import Delta from 'quill-delta'
import { fields, isList, isPicture, isText, isWhole } from 'vorla-web/kit/checks'
import { readChange } from 'vorla-web/richtext/changes'
import { fonts, sizes as letterSizes } from 'vorla-web/richtext/lettering'
import { newStory, sizes, type Picture, type Story } from './story'

/** What she has chosen last for her letters; null for the usual. The journal keeps no colours. */
export interface Letters {
  font: string | null
  size: string | null
  color?: string | null
  background?: string | null
}

/** What others take over who join. Some of its fields are JSON texts of their own. */
export interface ToldStory {
  grid: boolean
  images: string[]
  imageCount: number
  gridEditorContent: string
  singleEditorsContent: string
  activeImageIndex: number
  imagesURL: string
  gridImageURL: string | null
}

/** What the journal holds. */
export interface SavedStory extends ToldStory {
  fontSelected: string | null
  fontSize: string | null
  gridAudioRecord: string | null
  singleAudioRecords: (string | null)[]
}

export function toldStory(story: Story, gridImage: string): ToldStory {
  const [gridText, ...texts] = story.texts
  return {
    grid: story.grid,
    images: story.pictures.map(({ code }) => code),
    imageCount: story.pictures.length,
    gridEditorContent: JSON.stringify(gridText),
    singleEditorsContent: JSON.stringify(texts),
    activeImageIndex: story.active,
    imagesURL: JSON.stringify(story.pictures.map(({ url }) => url || null)),
    gridImageURL: gridImage || null,
  }
}

export function savedStory(story: Story, letters: Letters, gridImage: string): SavedStory {
  const { imagesURL, gridImageURL, ...told } = toldStory(story, gridImage)
  const [gridAudioRecord = null, ...singleAudioRecords] = story.recordings
  return {
    ...told,
    fontSelected: letters.font,
    fontSize: letters.size,
    gridAudioRecord,
    singleAudioRecords,
    imagesURL,
    gridImageURL,
  }
}

/** Null for what is no story. A picture without its data has an empty address. */
export function readStory(value: unknown): Story | null {
  const told = fields(value)
  const count = sizes.find((size) => size === Number(told['imageCount']))
  if (!count || !isList(told['images'], count) || told['images'].length < count) return null
  const urls = parsedList(told['imagesURL'])
  const pictures = told['images'].map((code, index): Picture => ({
    code: isCode(code) ? code : '',
    url: isPicture(urls[index]) ? urls[index] : '',
  }))
  const story = newStory(pictures)
  const texts = [parsed(told['gridEditorContent']), ...parsedList(told['singleEditorsContent'])]
  const sounds = [told['gridAudioRecord'], ...listed(told['singleAudioRecords'])]
  return {
    ...story,
    grid: told['grid'] !== false,
    active: isWhole(told['activeImageIndex'], 0, count - 1) ? told['activeImageIndex'] : 0,
    texts: story.texts.map((empty, page) => readText(texts[page]) ?? empty),
    recordings: story.recordings.map((_, page) => (isSound(sounds[page]) ? sounds[page] : null)),
  }
}

export function readLetters(value: unknown): Letters {
  const { fontSelected, fontSize } = fields(value)
  return {
    font: fonts.find(({ value }) => value === fontSelected)?.value ?? null,
    size: letterSizes.find((size) => size === fontSize) ?? null,
  }
}

function readText(value: unknown): Delta | null {
  const text = value ? readChange(value) : null
  const end = text?.ops.at(-1)?.insert
  if (!text || end === undefined) return null
  return typeof end === 'string' && end.endsWith('\n') ? text : text.insert('\n')
}

/** It becomes a part of an address. */
const isCode = (value: unknown): value is string => isText(value, 60) && /^[\w-]+$/.test(value)
const isSound = (value: unknown): value is string =>
  typeof value === 'string' && /^data:(audio|video)\/[^,]+;base64,/.test(value)

const listed = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
const parsedList = (text: unknown): unknown[] => listed(parsed(text))

function parsed(text: unknown): unknown {
  try {
    return JSON.parse(String(text))
  } catch {
    return null
  }
}
