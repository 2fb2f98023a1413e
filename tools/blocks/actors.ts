import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { emoji } from '../icons/emoji'
import { code } from '../words/tables'
import { themes, type Word } from '../words/words'

const [animals] = themes
const travellers = themes
  .flatMap(({ collections }) => collections)
  .find(({ name: [english] }) => english === 'on the move')!
const alsoToTheLeft = ['dinosaur', 'unicorn']
const toTheRight = ['airplane', 'rocket']

/** The pictures look to the left, but who acts here walks to the right first. */
function looksLeft(word: Word): boolean {
  const [english] = word
  if (toTheRight.includes(english)) return false
  return (
    alsoToTheLeft.includes(english) ||
    travellers.words.includes(word) ||
    animals!.collections.some(({ words }) => words.includes(word))
  )
}

const width = 120

/** The picture of a word as a drawing that a child can change. The editor measures it by its viewBox. */
export function actor(word: Word): string {
  const name = word[3] ?? code(word)
  const own = join(import.meta.dirname, `../words/drawings/${name}.svg`)
  const picture = existsSync(own) ? readFileSync(own, 'utf8') : emoji(name)
  const [, attributes, shapes] = /<svg([^>]*)>([^]*)<\/svg>/.exec(picture)!
  const [left, top, side] = /viewBox="(.*?)"/.exec(attributes!)![1]!.split(' ').map(Number)
  const scale = width / side!
  const turn = looksLeft(word) ? `translate(${width} 0) scale(-1 1) ` : ''
  const place = `${turn}scale(${scale}) translate(${-left!} ${-top!})`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${width}" viewBox="0 0 ${width} ${width}"><g transform="${place}">${shapes}</g></svg>\n`
}
