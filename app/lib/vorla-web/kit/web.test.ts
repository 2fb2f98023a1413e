import { expect, it } from 'vitest'
import { webAddress } from './web'

const page = 'https://school.example/activities/VaridIrozov.activity/index.html'

it.each([
  ['http://films.example/a', 'https://films.example/a'],
  ['../../content/a.mp4', 'https://school.example/content/a.mp4'],
  ['javascript:alert(1)', ''],
  ['data:text/html,x', ''],
  ['', ''],
])('leads from %s to "%s"', (address, found) => expect(webAddress(address, page)).toBe(found))
