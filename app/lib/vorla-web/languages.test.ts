import { expect, it } from 'vitest'
import { tableOf } from './languages'

it('knows the language under the names that browsers give it', () => {
  expect(['fr-FR', 'yo', 'ig-NG', 'yor', 'pt_BR'].map(tableOf)).toEqual(['fr', 'yor', 'ibo', 'yor', 'pt_BR'])
})
