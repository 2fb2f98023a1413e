import { expect, test } from 'vitest'
import { redirection } from './redirection'

const page = 'http://school.example/index.html'
const target =
  'http://school.example/activities/Paint.activity/index.html?a=paint&o=7&n=50%25%20%26%20more&h=1'

test.each([target, encodeURIComponent(target)])('takes what an activity needs from %s', (address) => {
  expect(redirection(address, page)).toEqual({
    activityId: 'paint',
    objectId: '7',
    name: '50% & more',
    sharedId: null,
  })
})

test.each([
  'http://other.example/?a=paint',
  '//other.example/?a=paint',
  '%2F%2Fother.example/?a=paint',
  'javascript:alert(1)',
])('does not follow %s', (address) => expect(redirection(address, page)).toBeNull())

test('a stray percent sign does no harm', () => {
  expect(redirection('%', page)).toMatchObject({ activityId: null })
})
