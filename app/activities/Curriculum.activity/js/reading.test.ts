import { expect, it } from 'vitest'
import { pack } from 'vorla-web/kit/packing'
import { nextLevel, startFrom, withProof } from './curriculum'
import { fromSaved, place, toSaved } from './places'
import { readCurriculum, readTemplate } from './reading'

const picture = 'data:image/png;base64,AAAA'
const template = {
  templateTitle: 'School',
  templateImage: 'images/templates/Kindergarten.jpg',
  notationLevel: 2 as const,
  categories: [
    { id: 3, title: 'Moving', color: '#ff4f4f', skills: [{ id: 0, title: 'Run', image: picture }] },
  ],
}

it('comes back from the journal as it was', () => {
  const film = { title: 'Me', timestamp: 4, data: 'data:video/webm;base64,AAAA' }
  const curriculum = withProof(nextLevel(startFrom(template), 3, 0, 1), [3, 0], 'video', film, 5)
  const details = place('skill-details', 3, 0)
  const saved = toSaved(curriculum, details)
  expect(fromSaved(saved)).toEqual({ curriculum, place: details })
  expect(fromSaved(toSaved(curriculum, { ...details, skill: 8 })).place).toEqual(place('skills-grid', 3))
  expect(fromSaved(toSaved(null, place('template-selection'))).curriculum).toBeNull()
  expect(() => fromSaved({ list: [] })).toThrow()
})

it('takes only what is whole from others', () => {
  const skills = [
    { id: 0, title: 'Run', image: 'https://example.org/spy.png' },
    { id: 0, title: 'Again', image: picture },
    { id: 1, title: 7 },
    { id: 2, title: 'Up', image: 'images/../../../secret.png' },
  ]
  const proofs = [
    { title: 'A', timestamp: 1, data: 'https://example.org/' },
    { title: 'B', timestamp: 1, data: picture },
  ]
  const received = readCurriculum({
    notationLevel: 9,
    categories: [{ id: 0, title: 'Moving', color: 'url(https://example.org)', skills }, null],
    user: {
      skills: { 0: { 0: { acquired: 77 }, 1: { acquired: 1, media: { image: proofs } } } },
    },
  })!
  expect(received.notationLevel).toBe(1)
  expect(received.categories).toEqual([
    {
      id: 0,
      title: 'Moving',
      color: '#4fcdff',
      skills: [
        { id: 0, title: 'Run', image: 'images/default.jpg' },
        { id: 2, title: 'Up', image: 'images/default.jpg' },
      ],
    },
  ])
  expect(received.user.skills).toEqual({
    0: { 1: { acquired: 1, timestamp: null, media: { image: [{ ...proofs[1], type: 'image' }] } } },
  })
  expect([null, 'text', { categories: 3 }].map(readTemplate)).toEqual([null, null, null])
})

it('takes what a colleague has exported', async () => {
  const { templateAt } = await import('./templates')
  const file = { metadata: { title: 'My class' }, text: pack(JSON.stringify({ ...template, user: {} })) }
  const address = (content: unknown) => `data:application/json,${encodeURIComponent(JSON.stringify(content))}`
  expect(await templateAt(address(file))).toEqual({ ...template, templateTitle: 'My class' })
  expect(await templateAt(address({ metadata: {}, text: 'never packed' }))).toBeNull()
})
