// @vitest-environment happy-dom
import { beforeEach, expect, it } from 'vitest'
import { environment, getEnvironment } from './env'

beforeEach(() => localStorage.clear())

it.each([
  [
    '?aid=1&a=org.kestwold.Exerciser&n=My+set',
    { activityId: '1', bundleId: 'org.kestwold.Exerciser', activityName: 'My set', objectId: null },
  ],
  ['?xa=2&n=50%25+%C3%BC%2B', { bundleId: null, activityName: '50% ü+' }],
  ['?n=100%&o=&s=%E0%A4%A', { activityName: '100%', objectId: null, sharedId: '%E0%A4%A' }],
  ['', { activityId: null, activityName: null, sharedId: null, help: null, standAlone: null }],
])('reads %s', (query, expected) => {
  history.replaceState(null, '', location.pathname + query)
  expect(environment()).toMatchObject(expected)
})

it.each([
  [null, false, ''],
  ['{}', false, ''],
  ['{"name":', false, ''],
  ['{"name":"Mia","server":{"url":"http://school","presence":8039}}', true, 'http://school'],
])('knows the user of %s', (settings, known, server) => {
  if (settings) localStorage.setItem('vorla_settings', settings)
  expect('user' in environment()).toBe(known)
  expect(environment().server).toBe(server)
})

it('calls back later, in the order of the questions', async () => {
  const order: number[] = []
  const answers = [1, 2].map(
    (number) => new Promise<void>((resolve) => getEnvironment(() => resolve(void order.push(number)))),
  )
  expect(order).toEqual([])
  await Promise.all(answers)
  expect(order).toEqual([1, 2])
})
