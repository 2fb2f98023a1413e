import { expect, it } from 'vitest'
import { keyFor } from './piano'

it.each([
  ['1 to 7', '1234567890', false, 'C D E F G A B - - -'],
  ['1 to 7 with Ctrl', '1234567890', true, 'C# D# F F# G# A# - - - -'],
  ['a French keyboard', '&é"\'(-è_çà', false, 'C D E F G A B - - -'],
])('plays with %s', (_, signs, ctrlKey, notes) => {
  const played = [...signs].map(
    (key, place) => keyFor({ key, code: `Digit${(place + 1) % 10}`, ctrlKey })?.name ?? '-',
  )
  expect(played.join(' ')).toBe(notes)
})
