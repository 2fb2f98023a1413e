import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { emoji } from './emoji'
import { icon, type Icon } from './icon'

/** Draws what each `icons.json` lists, beside it. With a folder as argument: only the tables in there. */
const folder = process.argv[2] ?? 'app'
const tables = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) =>
  /(^|[/\\])icons\.json$/.test(file),
)

for (const table of tables) {
  const home = dirname(join(folder, table))
  const pictures = JSON.parse(readFileSync(join(home, 'icons.json'), 'utf8')) as Record<string, Icon>
  for (const [name, what] of Object.entries(pictures)) {
    const file = join(home, `${name}.svg`)
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(
      file,
      typeof what === 'string' && what.startsWith('emoji ') ? emoji(what.slice(6)) : icon(what),
    )
  }
  console.log(`${home}: ${Object.keys(pictures).length} pictures`)
}
