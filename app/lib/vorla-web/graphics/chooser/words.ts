/*
 * Offers a list of words, each shown with its picture or a sound icon, and turns the chosen one
 * into a journal entry. Loading the words also settles where their media lie; rows and downloads
 * then read that address and the current kind from module variables. So the kind must be set
 * before rows are made, and the words loaded before one is fetched.
 */
import { appAddress } from '../../env'
import { loadDataUrl, loadJson, probe } from '../../kit/files'
import { newEntry } from '../../kit/journal'
import { inUserLanguage } from '../../l10n'
import { collection } from './collection'
import { opening } from './parts'
import type { Row } from './rows'

interface Kind {
  ending: string
  mimetype: string
  folder(language: string): string
}

export const kinds = {
  pictures: { ending: '.png', mimetype: 'image/png', folder: () => 'images/database/' },
  sounds: { ending: '.mp3', mimetype: 'audio/mpeg', folder: (language) => `audio/${language}/database/` },
} satisfies Record<string, Kind>

interface Word {
  /** Name of its picture and sound, without ending. */
  code: string
  text: string
}
type WordRecord = { code: string; text: string } & Record<string, unknown>

const home = () => appAddress('activities/Dozodavorid.activity/')
const database = (file: string) => `${home()}database/${file}.json`

let kind: Kind = kinds.pictures
let media = ''

/** The words of the word collection, each as a picture or spoken. */
export const featureWords = collection(
  {
    id: 'dozodavorid-button',
    title: '$titleDozodavorid',
    placeholder: '$holderSearchDozodavorid',
    icon: 'lib/vorla-web/graphics/icons/actions/activity-dozodavorid.svg',
  },
  async () => (await loadWords()).map(row),
)

/**
 * Takes one of the objects in `kinds`, not a copy: row compares by identity, so a copy of the
 * pictures kind would get the sound icon.
 */
export function chooseKind(next: Kind): void {
  kind = next
}

/** The collection belongs to another activity: without its data there is nothing to choose. */
export async function wordsAreThere(): Promise<boolean> {
  const answer = await fetch(database('db_meta'), { method: 'HEAD' }).catch(() => null)
  return answer?.ok === true
}

const wordLanguage = () => inUserLanguage({ en: 'en', es: 'es', fr: 'fr' })

/**
 * Keeps the records with a value under the language's code, sorted by text without regard to case
 * or accents. A word missing from the language's table shows its key, and a failure gives an empty
 * list.
 */
async function loadWords(): Promise<Word[]> {
  const language = wordLanguage()
  try {
    const { url } = await loadJson<{ url: string }>(database('db_url'))
    const records = await loadJson<WordRecord[]>(database('db_meta'))
    const texts = await loadJson<Record<string, string>>(database(`db_${language}`))
    // Media come from the activity's own folder if the test picture is found there, otherwise from
    // the address in db_url.
    media = (await probe(`${home()}images/database/_ping.png`)) ? home() : url
    return records
      .filter((record) => record[language])
      .map(({ code, text }) => ({ code, text: texts[text] ?? text }))
      .sort((one, other) => one.text.localeCompare(other.text, 'en', { sensitivity: 'base' }))
  } catch (error) {
    console.log('The words can’t be loaded:', error)
    return []
  }
}

function row(word: Word): Row {
  const pictures = kind === kinds.pictures
  return {
    text: word.text,
    icon: pictures
      ? `${media}images/database/${word.code}.png`
      : appAddress('activities/MediaViewer.activity/activity/activity-icon.svg'),
    onChoose: () => void fetchWord(word),
  }
}

/** What is chosen comes from the journal, so the word goes there first. */
async function fetchWord({ code, text }: Word) {
  const here = opening()
  const { ending, mimetype, folder } = kind
  try {
    // For sounds in English, the code "cat" gives audio/en/database/cat.mp3 under `media`.
    const data = await loadDataUrl(`${media}${folder(wordLanguage())}${code}${ending}`, mimetype)
    // Nothing after the base64 mark means an empty file; throwing ends the choice with null.
    if (!/;base64,./.test(data)) throw new Error('It is empty')
    // The chooser may have closed or opened anew during the download; then no entry is made.
    if (here !== opening()) return
    const entry = await newEntry(data, mimetype, text + ending)
    if (entry) console.log(`Entry '${text}' saved in journal.`)
    here?.finish(entry)
  } catch {
    console.log(`Error loading entry '${code}'.`)
    here?.finish(null)
  }
}
