/**
 * Draws who acts in Scratch, and where, and lists both with the spoken words: to be run when the words have changed.
 *
 *     npx tsx tools/blocks/pictures.ts
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { code, words } from '../words/tables'
import { actor } from './actors'
import { backdrops } from './backdrops'
import { library } from './library'
import { withoutArcs } from './paths'

const home = join(import.meta.dirname, '../../app/activities/Scratch.activity')

rmSync(join(home, 'images'), { recursive: true, force: true })
for (const folder of ['backdrops', 'words']) mkdirSync(join(home, 'images', folder), { recursive: true })
for (const { name, drawing } of backdrops)
  writeFileSync(join(home, `images/backdrops/${name}.svg`), withoutArcs(drawing))
for (const word of words)
  writeFileSync(join(home, `images/words/${code(word)}.svg`), withoutArcs(actor(word)))
writeFileSync(join(home, 'library.json'), `${JSON.stringify(library())}\n`)
