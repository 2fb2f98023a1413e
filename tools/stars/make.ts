/**
 * Makes the catalogue of stars and constellations of Zudozezurevad from data files of others:
 *
 *     npm pack d3-celestial@0.7.35 && tar xzf d3-celestial-0.7.35.tgz
 *     npx tsx tools/stars/make.ts package/data
 */
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import ownNames from './names.json' with { type: 'json' }

type Place = [right: number, up: number]
type Names = Record<string, string>
interface Features<Properties, Coordinates> {
  features: { id: string | number; properties: Properties; geometry: { coordinates: Coordinates } }[]
}

const [data = 'package/data'] = process.argv.slice(2)
const target = join(import.meta.dirname, '../../app/activities/Zudozezurevad.activity/js/catalogue.json')
const read = <Data>(file: string) => JSON.parse(readFileSync(join(data, file), 'utf8')) as Data

/** By the sign of the figure or the number of the star. */
const own: Record<string, Names> = ownNames
/** Of Tembrolin's languages, those that the files know, and those in which we choose the names ourselves. */
const languages = ['en', 'fr', 'es', 'de', 'ar', 'ja', ...Object.keys(own)]
/** Fainter stars go without their name. */
const bright = 2.5

/** What children call them, or what they really are; and the names of stars that the files have in Latin letters only. */
const better: Record<string, Names> = {
  2081: { ja: 'アンカア' },
  4427: { ja: 'ナビ' },
  11767: { ja: 'ほっきょくせい' },
  39953: { ja: 'レゴル' },
  41037: { ja: 'アビオール' },
  42913: { ja: 'アルセフィナ' },
  61932: { ja: 'ムリファイン' },
  68933: { ja: 'メンケント' },
  71860: { ja: 'メン' },
  78401: { ja: 'ジュバ' },
  82396: { ja: 'ララワグ' },
  86670: { ja: 'ムラ' },
  112122: { ja: 'ティアキ' },
  Cae: { en: 'Chisel' },
  Cir: { en: 'Compasses' },
  Com: { es: 'Cabellera de Berenice' },
  Cru: { en: 'Southern Cross' },
  Nor: { en: 'Set Square' },
  Pup: { en: 'Stern' },
  UMa: { en: 'Great Bear' },
  UMi: { en: 'Little Bear' },
}

const round = (value: number) => Math.round(value * 100) / 100
const rounded = ([right, up]: Place): Place => [round(right), round(up)]
const namesIn = (all: Names, usual: string): Names =>
  Object.fromEntries(languages.map((language) => [language, clean(all[language] || usual)]))
const ownNamesOf = (id: string | number): Names =>
  Object.fromEntries(Object.entries(own).map(([language, names]) => [language, names[id]!]))
/** Some Arabic names have marks of direction around them, and small children don't read the sign for a constellation in Japanese. */
const clean = (name: string) =>
  name
    .replace(/\p{Cf}/gu, '')
    .replace(/座$/, 'ざ')
    .trim()

const stars = read<Features<{ mag: number; bv: string }, Place>>('stars.6.json').features
const starNames = read<Record<string, Names>>('starnames.json')
const constellations = read<Features<Names, Place>>('constellations.json').features
const lines = read<Features<object, Place[][]>>('constellations.lines.json').features

const catalogue = {
  stars: stars.map(({ properties: { mag, bv }, geometry }) => [
    ...rounded(geometry.coordinates),
    mag,
    Number(bv) || 0,
  ]),
  starNames: stars
    .filter(({ id, properties }) => properties.mag < bright && starNames[id]?.['name'])
    .sort((one, other) => one.properties.mag - other.properties.mag)
    .map(({ id, geometry }) => ({
      place: rounded(geometry.coordinates),
      names: namesIn({ ...starNames[id], ...better[id], ...ownNamesOf(id) }, starNames[id]!['name']!),
    })),
  constellations: constellations
    .sort((one, other) => Number(one.properties['rank']) - Number(other.properties['rank']))
    .map(({ id, properties, geometry }) => ({
      place: rounded(geometry.coordinates),
      names: namesIn({ ...properties, ...better[id], ...ownNamesOf(id) }, properties['name']!),
    })),
  lines: lines.flatMap(({ geometry }) => geometry.coordinates.map((line) => line.map(rounded))),
}
writeFileSync(target, JSON.stringify(catalogue).replace(/,("\w+":\[[[{])/g, ',\n$1') + '\n')
