// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { notice, offerBack, showProgress } from './notice'

it('shows the last three, beside what runs and what can be brought back', () => {
  showProgress('PDF')
  offerBack(() => {})
  const shown = () => [...document.querySelectorAll('.notice')].slice(2).map((box) => box.textContent)
  for (const name of ['Ada', 'Bo', 'Cem', 'Dora', 'Emil']) notice(name)
  expect(shown()).toEqual(['Cem', 'Dora', 'Emil'])
  notice('Fatima', { replace: true })
  expect(shown()).toEqual(['Fatima'])
  expect(document.querySelectorAll('.notice progress, .notice .take-back')).toHaveLength(2)
})
