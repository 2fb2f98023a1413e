import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { describe, expect, it } from 'vitest'
import { faultsOf } from '../../../test/tables'
import { texts as chooser } from './graphics/chooser/texts'
import { texts as race } from './race/texts'
import { texts as library } from './texts'

type Tables = Record<string, Record<string, string>>

const languages = readdirSync(join(import.meta.dirname, '../../locales'))
  .map((name) => name.replace('.json', ''))
  .sort()

describe.each<[string, Tables]>([
  ['the library', library],
  ['the journal chooser', chooser],
  ['the race', race],
])('%s', (_, tables) => {
  it('speaks every language of the host', () => {
    expect(Object.keys(tables).sort()).toEqual(languages)
  })

  it.each(languages)('says everything in %s', (language) => {
    expect(faultsOf(tables[language] ?? {}, tables.en!, language)).toEqual([])
  })
})
