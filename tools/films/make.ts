/**
 * Makes the films that come with the program, one for each collection of Dozodavorid's words in each of its
 * languages:
 *
 *     apt-get install ffmpeg festival festvox-us-slt-hts espeak-ng sox fonts-sil-andika
 *     npx tsx tools/films/make.ts          everything, in some minutes
 *     npx tsx tools/films/make.ts fruit    this film alone, or "covers" for all but the films
 *
 * Commit what it makes in `app/content`. Addresses in the library are seen from the page of an activity, wherever
 * the program runs.
 */
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs'
import { basename, join, resolve } from 'node:path'
import { code, languages, textIn, type Language } from '../words/tables'
import { spoken } from '../words/voices'
import { themes, type Texts, type Word } from '../words/words'
import { picture, writeFilm } from './film'
import { places, placeholder, strip, thing, title } from './scene'

const app = resolve(import.meta.dirname, '../../app')
const content = join(app, 'content')
const scenery = [places.meadow, places.kitchen, places.room, places.outdoors]

const films = themes.flatMap((theme, number) =>
  theme.collections.map(({ name, words }) => ({
    file: name[0].replaceAll(' ', '-'),
    name,
    category: theme.name,
    words,
    place: name[0] === 'in the water' ? places.sea : scenery[number]!,
    faces: words.slice(0, 3).map(pictureOf),
  })),
)

writeLibrary()
writePlaceholders()
const asked = process.argv[2]
for (const film of films.filter(({ file }) => !asked || file === asked)) {
  await Promise.all(languages.map((language) => make(film, language)))
  console.log(film.file)
}

async function make({ file, name, words, place, faces }: (typeof films)[number], language: Language) {
  const texts = [name, ...words].map((one) => textIn(one, language))
  const voices = await spoken(texts, language)
  const scenes = [
    title(place, faces, titleIn(name, language)),
    ...words.map((word) => thing(place, pictureOf(word), textIn(word, language))),
  ]
  await writeFilm(
    join(content, `films/${language}/${file}.mp4`),
    scenes.map((scene, number) => ({ scene, voice: voices[number]! })),
  )
}

function writeLibrary() {
  for (const folder of ['covers', ...languages])
    mkdirSync(join(content, 'films', folder), { recursive: true })
  const folder = '../../content/films'
  writeJson('videos.json', [
    {
      name: 'tembrolin',
      title: 'Tembrolin',
      image: `${folder}/covers/library.svg`,
      database: `${folder}/%language%.json`,
      images: `${folder}/covers/%image%.svg`,
      videos: `${folder}/%id%`,
    },
  ])
  for (const table of readdirSync(join(app, 'locales'))) {
    const language = basename(table, '.json')
    // Who has no films in her own language gets the English ones.
    const heard = languages.find((one) => one === language) ?? 'en'
    const database = films.map(({ file, name, category }) => ({
      id: `${heard}/${file}`,
      title: titleIn(name, heard),
      category: titleIn(category, heard),
      image: file,
    }))
    writeJson(`films/${language}.json`, database)
  }
  writeCover('library', title(places.room, ['clapper-board', 'popcorn', 'film-projector']))
  for (const { file, place, faces } of films) writeCover(file, title(place, faces))
}

/** Shown where a library sends no picture. */
function writePlaceholders() {
  const images = join(app, 'activities/VaridIrozov.activity/images')
  const [notLoaded, noLibrary] = ['film-frames', 'clapper-board'].map((name) =>
    picture([placeholder(name)], 360),
  )
  writeFileSync(join(images, 'notloaded.png'), notLoaded!)
  writeFileSync(join(images, 'nolibrary.png'), noLibrary!)
}

function writeCover(name: string, scene: string) {
  writeFileSync(join(content, `films/covers/${name}.svg`), strip([scene]))
}

function writeJson(path: string, value: unknown) {
  writeFileSync(join(content, path), `${JSON.stringify(value, null, 2)}\n`)
}

function pictureOf(word: Word): string {
  return word[3] ?? code(word)
}

function titleIn(texts: Texts, language: Language): string {
  const text = textIn(texts, language).replace("'", '’')
  return text[0]!.toUpperCase() + text.slice(1)
}
