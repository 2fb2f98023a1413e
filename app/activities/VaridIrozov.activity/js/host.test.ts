import { expect, it } from 'vitest'
import { messageLine } from './host'

it.each([
  ['ready', undefined, 'vorla://5/ready/0/'],
  ['set_categories', [], 'vorla://14/set_categories/2/[]'],
  ['save-context', { a: 'é😀' }, 'vorla://12/save-context/11/{"a":"é😀"}'],
  ['save-context', 0, 'vorla://12/save-context/0/'],
])('writes %s with %o', (name, data, line) => expect(messageLine(name, data)).toBe(line))
