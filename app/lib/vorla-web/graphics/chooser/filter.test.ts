import { expect, it } from 'vitest'
import { matchesAny, type Filter } from './filter'

const entry = { title: 'A red apple', mimetype: 'image/jpeg', timestamp: 7, keep: 0 as const, activity: '' }

it.each<[Filter[], boolean]>([
  [[], true],
  [[{}], true],
  [[{ mimetype: 'image/png' }], false],
  [[{ mimetype: 'image/png' }, { mimetype: 'image/jpeg' }], true],
  [[{ mimetype: ['image/png', 'image/jpeg'] }], true],
  [[{ mimetype: 'image/jpeg', title: '%apple' }], true],
  [[{ mimetype: 'image/jpeg', title: '%pear' }], false],
  [[{ timestamp: '>5' }], true],
  [[{ timestamp: '<5' }], false],
  [[{ timestamp: '7' }], true],
  [[{ keep: '0' }], false],
  [[{ activity: '' }], false],
  [[{ missing: '%' }], false],
])('%j: %s', (filters, offered) => expect(matchesAny(entry, filters)).toBe(offered))
