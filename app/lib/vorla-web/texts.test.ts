import { describe, expect, it } from 'vitest'
import { faultsOf } from '../../../test/tables'
import { texts as chooser } from './graphics/chooser/texts'
import { texts as ago } from './kit/ago'
import { languages } from './languages'
import { texts as race } from './race/texts'
import { texts as library } from './texts'

type Tables = Record<string, Record<string, string>>

const codes = languages.map(([code]) => code).sort()

describe.each<[string, Tables]>([
  ['the library', library],
  ['the journal chooser', chooser],
  ['how long ago something was', ago],
  ['the race', race],
])('%s', (_, tables) => {
  it('speaks every language of the host', () => {
    expect(Object.keys(tables).sort()).toEqual(codes)
  })

  it.each(codes)('says everything in %s', (language) => {
    expect(faultsOf(tables[language] ?? {}, tables.en!, language)).toEqual([])
  })
})
