import { expect, it } from 'vitest'
import {
  freeId,
  inNotation,
  inOrder,
  medalsOf,
  nextLevel,
  proofsOf,
  recordOf,
  score,
  startFrom,
  withCategory,
  withoutCategory,
  withoutProof,
  withoutSkill,
  withProof,
  withSkill,
  type Curriculum,
} from './curriculum'
import type { Notation } from './levels'
import { newlyWon, rewarded } from './rewards'

const skill = (id: number) => ({ id, title: `Skill ${id}`, image: 'images/default.jpg' })
const begin = (skills: number, notationLevel: Notation = 1) =>
  startFrom({
    templateTitle: 'School',
    templateImage: '',
    notationLevel,
    categories: [
      {
        id: 0,
        title: 'Moving',
        color: '#ff4f4f',
        skills: Array.from({ length: skills }, (_, id) => skill(id)),
      },
    ],
  })
const acquire = (curriculum: Curriculum, skill: number) => nextLevel(curriculum, 0, skill, 5)
const won = (before: Curriculum, after: Curriculum) =>
  newlyWon(rewarded(before, 1), rewarded(after, 2)).map(({ id }) => id)

it('goes through the levels, and remembers since when the child can do it', () => {
  let curriculum = begin(1, 2)
  const seen = [1, 2, 3, 4].map((now) => {
    curriculum = nextLevel(curriculum, 0, 0, now)
    const { acquired, timestamp } = recordOf(curriculum, 0, 0)
    return [acquired, timestamp]
  })
  expect(seen).toEqual([
    [1, null],
    [2, 2],
    [0, null],
    [1, null],
  ])
})

it.each<[Notation, Notation, number[]]>([
  [1, 4, [0, 3]],
  [2, 2, [0, 1, 2]],
  [2, 4, [0, 0, 3]],
  [3, 1, [0, 0, 1, 1]],
  [4, 2, [0, 0, 0, 2, 2]],
  [4, 3, [0, 0, 0, 2, 3]],
])('from notation %i to %i the levels become %j', (from, to, expected) => {
  let curriculum = begin(expected.length, from)
  expected.forEach((_, level) => {
    for (let step = 0; step < level; step++) curriculum = acquire(curriculum, level)
  })
  const after = inNotation(curriculum, to)
  expect(expected.map((_, id) => recordOf(after, 0, id).acquired)).toEqual(expected)
})

it('shows the medals of a category first, and none moves when its skills change places', () => {
  const curriculum = [1, 4, 4].reduce(acquire, begin(5, 2))
  const category = curriculum.categories[0]!
  const turned = { ...category, skills: category.skills.toReversed() }
  for (const one of [category, turned]) expect(medalsOf(curriculum, one)).toEqual([1, 2, 0, 0, 0])
})

it('wins and loses trophies with what the child can do', () => {
  const three = begin(3)
  expect(won(three, acquire(three, 0))).toEqual([0, 1])
  const one = begin(1)
  const done = rewarded(acquire(one, 0), 2)
  expect(won(one, done)).toEqual([0, 1, 2, 3, 4])
  const undone = rewarded(acquire(done, 0), 3)
  expect(Object.values(undone.user.achievements).every(({ timestamp }) => timestamp === null)).toBe(true)
  expect(won(undone, acquire(undone, 0))).toEqual([0, 1, 2, 3, 4])
  expect(won(begin(0), begin(0))).toEqual([])
})

it('gives a trophy for A+, as long as there is one', () => {
  const curriculum = begin(9, 3)
  const exceeded = rewarded(
    [1, 2, 3].reduce((all) => acquire(all, 0), curriculum),
    2,
  )
  expect(exceeded.user.achievements[7]!.timestamp).toBe(2)
  expect(rewarded(inNotation(exceeded, 2), 3).user.achievements[7]!.timestamp).toBeNull()
})

it('a proof raises the skill to the top; without it the level stays', () => {
  const proof = (timestamp: number) => ({ title: `${timestamp}`, timestamp, data: 'images/default.jpg' })
  let curriculum = begin(1, 4)
  for (const time of [7, 9, 7]) curriculum = withProof(curriculum, [0, 0], 'image', proof(time), 20)
  curriculum = withProof(curriculum, [0, 0], 'audio', proof(8), 20)
  expect(recordOf(curriculum, 0, 0)).toMatchObject({ acquired: 4, timestamp: 20 })
  const proofs = proofsOf(recordOf(curriculum, 0, 0))
  expect(proofs.map(({ type, timestamp }) => `${type} ${timestamp}`)).toEqual([
    'image 9',
    'audio 8',
    'image 7',
    'image 7',
  ])
  const less = recordOf(withoutProof(curriculum, 0, 0, proofs[3]!), 0, 0)
  expect(less.acquired).toBe(4)
  expect(less.media.image!.map(({ timestamp }) => timestamp)).toEqual([9, 7])
})

it('categories and skills come and go with their records', () => {
  let curriculum = acquire(begin(2), 1)
  const music = { id: freeId(curriculum.categories), title: 'Music', color: '#ff4f4f', skills: [] }
  curriculum = withSkill(withCategory(curriculum, music), music, skill(freeId(music.skills)))
  expect([music.id, score(curriculum)]).toEqual([1, '1/3'])
  curriculum = { ...curriculum, categories: inOrder(curriculum.categories, [1, 0]) }
  expect(curriculum.categories.map(({ title }) => title)).toEqual(['Music', 'Moving'])
  curriculum = withoutSkill(curriculum, curriculum.categories[1]!, 0)
  expect(score(curriculum)).toBe('1/2')
  curriculum = withoutCategory(curriculum, 0)
  expect([score(curriculum), curriculum.categories.length]).toEqual(['0/1', 1])
})
