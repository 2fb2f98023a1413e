import { expect, test } from 'vitest'
import type { Pair } from './cards'
import { useEditor } from './editor'

test('a child makes pairs, changes one, and takes one away', () => {
  let pairs: Pair[] = []
  const editor = useEditor(
    () => pairs,
    (next) => (pairs = next),
  )
  editor.add()
  expect(pairs).toEqual([])
  editor.write(0, 'cat')
  editor.add()
  editor.switchPairMode()
  editor.write(0, 'dog')
  editor.add() // the other card is still empty
  expect(pairs).toEqual([[{ text: 'cat' }, { text: 'cat' }]])
  editor.picture(1, 'data:image/png;base64,AAAA')
  editor.add()

  editor.select(0)
  editor.write(1, '')
  expect(pairs[0]).toEqual([{ text: 'cat' }, { text: 'cat' }]) // never a blank card
  editor.write(1, 'Katze')
  expect(pairs[0]).toEqual([{ text: 'cat' }, { text: 'Katze' }])
  editor.remove()
  expect(pairs).toEqual([[{ text: 'dog' }, { image: 'data:image/png;base64,AAAA' }]])
})
