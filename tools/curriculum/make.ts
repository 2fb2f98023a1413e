/*
 * Rebuilds the generated part of an activity: pictures rendered from SVG to JPEG, one JSON
 * template per course with an index of them, and titles in the locale tables. Output folders are
 * emptied first; then one walk over the courses draws the pictures and builds the templates, whose
 * titles gather in a shared record. That record is complete only after the walk, so the locale
 * tables come last, and an earlier error leaves them as they were.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { jpegWriter } from '../jpeg'
import { card, float } from './card'
import { courses, type Texts } from './courses'

/**
 * Makes what Curriculum begins with: its templates, their pictures, and their titles in each language.
 *
 *     apt-get install fonts-sil-andika
 *     npx tsx tools/curriculum/make.ts
 */
const home = resolve(import.meta.dirname, '../../app/activities/Curriculum.activity')
/**
 * A language's place here is its place in each title's texts: index 1 reads the French one.
 */
const languages = ['en', 'fr', 'es']
const font = '/usr/share/fonts/truetype/andika/Andika-Bold.ttf'

const plain = {
  default: card('#eef1f4', float('star', 50, 38, 44)),
  'audio-preview': card('#dff3ff', float('speaker-high-volume', 50, 38, 44)),
  'video-preview': card('#dff3ff', float('clapper-board', 50, 38, 46)),
}

const jpeg = await jpegWriter()
async function write(name: string, svg: string) {
  const png = new Resvg(svg, {
    fitTo: { mode: 'width', value: 400 },
    font: { fontFiles: [font], loadSystemFonts: false },
  }).render()
  writeFileSync(join(home, `images/${name}.jpg`), await jpeg.write(png.asPng()))
}

/** The texts of the page begin with a capital, those made here with a small letter. */
const titles: Record<string, Texts> = {}
/**
 * Hands the key back, so a template holds keys instead of words. The second category of a course F
 * gets "categoryF1".
 */
const named = (key: string, texts: Texts) => {
  if (titles[key]) throw new Error(`Two things are called "${key}"`)
  titles[key] = texts
  return key
}

// Drops pictures whose course or skill is gone; with force, missing folders are no error.
rmSync(join(home, 'images'), { recursive: true, force: true })
rmSync(join(home, 'defaultTemplates'), { recursive: true, force: true })
mkdirSync(join(home, 'images/skills'), { recursive: true })
mkdirSync(join(home, 'images/templates'))
mkdirSync(join(home, 'defaultTemplates'))
for (const [name, svg] of Object.entries(plain)) await write(name, svg)

for (const { file, title, image, categories } of courses) {
  await write(`templates/${file}`, image)
  for (const { skills } of categories)
    for (const [key, [, , , picture]] of Object.entries(skills)) await write(`skills/${key}`, picture)

  const template = {
    templateTitle: named(`template${file}`, title),
    templateImage: `images/templates/${file}.jpg`,
    notationLevel: 1,
    categories: categories.map(({ title, color, skills }, id) => ({
      id,
      title: named(`category${file}${id}`, title),
      color,
      skills: Object.entries(skills).map(([key, [en, fr, es]], id) => ({
        id,
        title: named(key, [en, fr, es]),
        image: `images/skills/${key}.jpg`,
      })),
    })),
  }
  writeFileSync(join(home, `defaultTemplates/${file}.json`), `${JSON.stringify(template, null, 2)}\n`)
}
await jpeg.close()

writeFileSync(
  join(home, 'defaultTemplates/templates.json'),
  `${JSON.stringify(
    courses.map(({ file }) => `${file}.json`),
    null,
    2,
  )}\n`,
)

languages.forEach((language, index) => {
  const table = join(home, `locales/${language}.json`)
  const texts = Object.entries(JSON.parse(readFileSync(table, 'utf8')) as Record<string, string>)
  // Leaves out the titles of earlier runs, so those no longer made disappear. A new key must begin
  // with a small letter too, or it would outlive its course.
  const ours = texts.filter(([key]) => /^[A-Z]/.test(key))
  const made = Object.entries(titles).map(([key, texts]) => [key, texts[index]!])
  writeFileSync(table, `${JSON.stringify(Object.fromEntries([...ours, ...made]), null, 2)}\n`)
})
