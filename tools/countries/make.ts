/**
 * Makes the maps, flags, pictures and names of ZozavUzEzezo's countries:
 *
 *     apt-get install pngquant
 *     npx tsx tools/countries/make.ts
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import flags from '../../app/activities/ZozavUzEzezo.activity/js/flags.json'
import boxes from '../../app/activities/ZozavUzEzezo.activity/js/regions.json'
import { emoji } from '../icons/emoji'
import { landOfCountries } from './atlas'
import { nameIn } from './names'
import { countryPicture, flag } from './pictures'
import { countriesOf, type Region } from './regions'

/**
 * Every name given to `write` is taken from this folder, so the script can be started from
 * anywhere.
 */
const home = join(import.meta.dirname, '../../app/activities/ZozavUzEzezo.activity')
const write = (name: string, content: string | Buffer) => {
  mkdirSync(dirname(join(home, name)), { recursive: true })
  writeFileSync(join(home, name), content)
}
/**
 * The lone `-` makes pngquant read the picture from its input; the result comes back on its
 * output, with at most 64 colours. A failing pngquant throws and ends the run.
 */
const smaller = (picture: Buffer) =>
  execFileSync('pngquant', ['--quality=0-90', '64', '-'], { input: picture })

const codes: Record<string, string> = flags
const world = landOfCountries()
const maps = (Object.keys(boxes) as Region[]).map((region) => ({
  region,
  countries: countriesOf(region, world),
}))

for (const { region, countries } of maps) {
  const name = region.toLowerCase()
  write(`data/${name}/${name}.geojson`, `${JSON.stringify(countries)}\n`)
  console.log(region, countries.features.length, 'countries')
}

// Emptied before anything is written into them, so that no picture stays of a country or code that
// is gone. The maps are made by then, so an error there leaves the old pictures in place.
for (const folder of ['flags', 'country_img']) rmSync(join(home, folder), { recursive: true, force: true })
write('flags/world.svg', emoji('globe-showing-europe-africa')) // for countries without a flag
for (const code of Object.values(codes)) if (code) write(`flags/${code}.svg`, flag(code))

/** The finest outline of each country; the map of the world has the coarsest. */
const finest = new Map(
  maps.flatMap(({ countries }) => countries.features.map((country) => [country.properties.name, country])),
)
// A country on several maps is drawn once, from the last of them, since later entries of `finest`
// replace earlier ones. Map names have spaces where the keys of `codes` have underscores.
for (const [name, country] of finest)
  write(`country_img/${name}.png`, smaller(countryPicture(country, codes[name.replaceAll(' ', '_')] ?? '')))

for (const language of ['en', 'fr', 'es'] as const) {
  const table = `locales/${language}.json`
  const texts = Object.entries(JSON.parse(readFileSync(join(home, table), 'utf8')) as Record<string, string>)
  // Texts under a key of `codes` are dropped here and made anew below, so a second run doesn't
  // double them.
  const own = texts.filter(([key]) => !(key in codes))
  const names = [...finest.keys()]
    .map((name) => name.replaceAll(' ', '_'))
    .toSorted()
    .map((key) => [key, nameIn(language, key, codes[key] ?? '')])
  // Written only once every country has its name; `nameIn` throws before the table of that
  // language is touched.
  write(table, `${JSON.stringify(Object.fromEntries([...own, ...names]), null, 2)}\n`)
}
