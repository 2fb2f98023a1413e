import { expect, it } from 'vitest'
import { defaultExercises } from './defaults'
import { empty, withExercise, withScore, without, type Exerciser } from './exerciser'
import { follow, lessonOf, nowOf, readNews } from './lesson'

const teachers = defaultExercises((english) => english).map((exercise) => ({
  ...exercise,
  shared: true,
  scores: [8],
  times: [60],
}))
const lesson = lessonOf(teachers)
const titles = ({ exercises }: Exerciser) => exercises.map(({ id, title }) => `${id} ${title}`)

it('hands on what is shared, without what the teacher has reached', () => {
  expect(lessonOf(teachers.map((one) => ({ ...one, shared: one.id < 3 })))).toHaveLength(2)
  expect(lesson[0]).toMatchObject({ id: 1, scores: [], times: [] })
})

it('leaves a child her own scores and exercises when the teacher changes the list', () => {
  const joined = follow(empty, lesson.slice(0, 3))
  const played = withScore(joined, 2, 7, 40)
  const own = withExercise(played, { ...lesson[4]!, id: -1, title: 'My own' })
  expect(titles(own).at(-1)).toBe('4 My own')

  // The teacher's fourth exercise has the number of hers; the first one isn't shared any more.
  const after = follow(own, lesson.slice(1, 4))
  expect(titles(after)).toEqual([...lesson.slice(1, 4).map(({ id, title }) => `${id} ${title}`), '5 My own'])
  expect(after.exercises[0]!.scores).toEqual([7])
  // She was playing meanwhile: what she reaches belongs to the same exercise, whatever its number is now.
  const begun = [own.exercises.at(-1)!, own.exercises[1]!, own.exercises[0]!]
  expect(begun.map((one) => nowOf(one, after).id)).toEqual([5, 2, 1])
  // Taken away and corrected, an exercise comes back with what the child has reached, also meanwhile.
  const without2 = withScore(follow(after, lesson.slice(2, 4)), 2, 9, 30)
  const corrected = follow(without2, [{ ...lesson[1]!, title: 'Corrected' }, ...lesson.slice(2, 4)])
  expect(corrected.exercises[0]).toMatchObject({ title: 'Corrected', scores: [7, 9] })
  expect(after.counter).toBe(6)
  expect(follow(after, lesson.slice(1, 4))).toEqual(after)
})

it('knows the exercises of a lesson again that comes from the journal', () => {
  const kept = withScore(follow(empty, lesson), 5, 3, 9).exercises.map((one) => ({ ...one, shared: false }))
  const again = follow({ ...empty, exercises: kept, counter: 1 }, lesson)
  expect(titles(again)).toEqual(titles({ ...empty, exercises: lesson }))
  expect(again.exercises[4]!.scores).toEqual([3])
  expect(nowOf(kept[4]!, again).shared).toBe(true)
  expect(titles(without(again, 5))).toHaveLength(6)
})

it('believes a result only from the child herself', () => {
  const ada = { networkId: 'ada', name: 'Ada', colorvalue: { stroke: '#000000', fill: '#ffffff' } }
  const result = { user: { ...ada, networkId: 'bob' }, id: 1, score: 50, time: 1, userAnswers: [] }
  expect(readNews({ action: 'result', result }, ada)).toMatchObject({ result: { user: ada, score: 50 } })
  expect(readNews({ action: 'result', result: { ...result, score: NaN } }, ada)).toBeNull()
  expect(readNews({ action: 'update', data: {} }, ada)).toBeNull()
  expect(readNews('init', ada)).toBeNull()
})
