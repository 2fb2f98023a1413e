import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { emoji } from './emoji'
import { icon, type Icon } from './icon'

/** Draws what each `icons.json` below a folder lists: a file, beside its table, and its text. */
export function* pictures(folder: string): Generator<{ file: string; text: string }> {
  for (const table of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    if (!/(^|[/\\])icons\.json$/.test(table)) continue
    const list: Record<string, Icon> = JSON.parse(readFileSync(join(folder, table), 'utf8'))
    for (const [name, what] of Object.entries(list)) {
      const many = typeof what === 'string' && /^emoji (.+)/.exec(what)?.[1]
      yield { file: join(folder, dirname(table), `${name}.svg`), text: many ? emoji(many) : icon(what) }
    }
  }
}
