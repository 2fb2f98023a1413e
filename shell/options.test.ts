import { expect, test } from 'vitest'
import { startOptions } from './options'

const activities = () => [
  { id: 'org.kestwold.ChartActivity', name: 'Chart & more', directory: 'activities/Chart.activity' },
]

test.each([
  [[], 'index.html', true, false],
  [['--window', '--sdebug', 'other'], 'index.html', false, true],
  [['--logoff', '--init'], 'index.html?rst=1?rst=2', true, false],
  [['--launch'], 'index.html', true, false],
  [['--launch', 'org.unknown', '--init'], 'index.html?rst=1', true, false],
])('%j', (args, address, frameless, debug) => {
  expect(startOptions(args, activities)).toEqual({ address, frameless, debug })
})

test('an activity opens at once, with what follows its id', () => {
  const { address } = startOptions(['--launch', 'org.kestwold.ChartActivity&o=123', '--init'], activities)
  const page = new URL(address, 'http://host/')
  expect(page.pathname).toBe('/activities/Chart.activity/index.html')
  expect([...page.searchParams.keys()]).toEqual(['n', 'a', 'o', 'aid'])
  expect(page.searchParams.get('n')).toBe('Chart & more')
  expect(page.searchParams.get('aid')).toMatch(/^[0-9a-f-]{36}$/)
})
