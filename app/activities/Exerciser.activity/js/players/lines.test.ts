import { expect, it } from 'vitest'
import { connect, withoutLine, type Box, type Lines } from './lines'

const question = (place: number): Box => ({ column: 0, place })
const answer = (place: number): Box => ({ column: 1, place })

it('leaves each question and each answer one line', () => {
  let lines: Lines = connect(new Map(), question(0), answer(1))
  lines = connect(lines, answer(0), question(1))
  expect([...lines]).toEqual([
    [0, 1],
    [1, 0],
  ])
  lines = connect(lines, question(0), answer(0))
  expect([...lines]).toEqual([[0, 0]])
  expect(connect(lines, question(0), question(1))).toBe(lines)
  expect(withoutLine(lines, answer(0)).size).toBe(0)
})
