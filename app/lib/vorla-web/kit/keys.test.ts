import { expect, it } from 'vitest'
import { keyName } from './keys'

it.each([
  ['a French A, where others have Q', 'A', 'KeyQ', 'a'],
  ['a Russian letter', 'Ц', 'KeyW', 'w'],
  ['an Arabic one of two signs', 'لا', 'KeyB', 'b'],
  ['a Russian letter where others have a sign', 'ж', 'Semicolon', 'ж'],
  ['an at sign beside Ctrl+Q', '@', 'KeyQ', '@'],
  ['a Polish letter', 'ż', 'KeyZ', 'ż'],
  ['a French digit without Shift', '-', 'Digit6', '6'],
  ['a Czech one', 'š', 'Digit3', '3'],
  ['a digit of the keypad', '6', 'Numpad6', '6'],
  ['Enter', 'Enter', 'Enter', 'Enter'],
])('knows %s', (_, key, code, name) => expect(keyName({ key, code })).toBe(name))
