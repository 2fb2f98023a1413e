/**
 * Makes Duravede's models from `hand.ts`: the strokes that a child follows, and their pictures. The font of the
 * word collection is the same hand, for the words in the list.
 *
 *     npx tsx tools/handwriting/make.ts
 */
import { copyFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pictures, templates } from './models'

const activities = join(import.meta.dirname, '../../app/activities')
const home = join(activities, 'Duravede.activity')
const fonts = join(activities, 'Dozodavorid.activity/fonts')

writeFileSync(join(home, 'js/defaultTemplates.json'), `${JSON.stringify(templates())}\n`)
for (const { name, text } of pictures()) writeFileSync(join(home, 'icons', name), text)
copyFileSync(join(fonts, 'Cursive-standard.ttf'), join(home, 'fonts/graphecrit.ttf'))
copyFileSync(join(fonts, 'LICENSE.txt'), join(home, 'fonts/LICENSE.txt'))
