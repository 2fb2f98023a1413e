/*
 * Checks how steps on a mind map are made, stored and sent, without a page. One small map with two
 * ideas and a link serves most cases; steps are applied to it through afterDeed, which gives the
 * map to look at afterwards. Records and messages mostly pass through JSON first, so that what
 * cannot survive the journey would show.
 */
import { afterDeed, type Step, type Things } from 'vorla-web/board/steps'
import { expect, it } from 'vitest'
import { addIdea, link, newId, newIdea, takeAway, type Idea, type Link, type MindStep } from './ideas'
import { form, fromRecord, toRecord } from './record'

const after = (map: Things<Idea | Link>, step: MindStep) => afterDeed(map, { action: 'update', step })

const styled: Idea = {
  ...newIdea('Fish', { x: 3, y: -4 }),
  family: 'Comic Sans MS',
  size: 40,
  bold: true,
  fill: 'rgb(255, 214, 10)',
}
/**
 * The ids leave gaps: the next ones follow the highest number, not the count, so n13 comes after
 * n12 and e3 after e2.
 */
const map: Things<Idea | Link> = new Map<string, Idea | Link>([
  ['n1', newIdea('Sea', { x: 0, y: 0 })],
  ['n12', styled],
  ['e2', { source: 'n1', target: 'n12' }],
])

it('links a new idea to the current one, and takes ideas away with their links', () => {
  const { id, step } = addIdea(map, newIdea('Water', { x: 9, y: 9 }), 'n12')
  const more = after(map, step)
  expect([id, more.get('e3')]).toEqual(['n13', { source: 'n12', target: 'n13' }])
  // The link runs from n12 to n13, but the direction doesn't matter when looking for an existing
  // one.
  expect(link(more, 'n13', 'n12')).toEqual([]) // they are linked
  // With n12 go e2 and e3, as both end there.
  expect([...after(more, takeAway(more, 'n12')).keys()]).toEqual(['n1', 'n13'])
  // On a shared board the number is drawn by chance, so two calls on the same map differ.
  expect(newId(map, 'n', true)).not.toBe(newId(map, 'n', true))
})

it('keeps everything in the record, and reads those of others', () => {
  expect(fromRecord(JSON.parse(JSON.stringify(toRecord(map))))).toEqual(map)
  const { nodes, edges } = toRecord(map)['elements'] as { nodes: object[]; edges: object[] }
  // A record without edges is accepted and gives just its two ideas.
  expect(fromRecord({ zoom: 2, elements: { nodes } })!.size).toBe(2)
  // Without n1 the link e2 has lost its source; it is left out, and the rest of the map still
  // counts.
  expect(fromRecord({ elements: { nodes: nodes.slice(1), edges } })!.size).toBe(1) // a link to nowhere
})

it.each([
  null,
  {},
  { elements: { nodes: [{}] } },
  {
    elements: { nodes: [{ data: { id: 'n1', content: 'a', color: 'url(//b)' }, position: { x: 0, y: 0 } }] },
  },
])('refuses what is no mind map: %j', (record) => expect(fromRecord(record)).toBeNull())

it('takes from a message only what has changed, and only what is sound', () => {
  const read = (changes: unknown): Step<Idea | Link> | null => form.readStep({ changes }, map)
  const sound = [
    [{ id: 'n1', before: { text: 'Sea' }, after: { text: 'Lake' } }],
    [{ id: 'n3', before: null, after: styled }],
    takeAway(map, 'n12'),
  ]
  for (const step of sound) expect(read(JSON.parse(JSON.stringify(step)))).toEqual(step)
  // In turn: a text that is a number, a size above 100, a new idea with most fields missing, and a
  // change without before and after.
  const unsound = [
    [{ id: 'n1', before: { text: 'Sea' }, after: { text: 5 } }],
    [{ id: 'n1', before: { size: 16 }, after: { size: 1e9 } }],
    [{ id: 'n3', before: null, after: { text: 'half an idea' } }],
    [{ id: 'n1' }],
  ]
  for (const step of unsound) expect(read(step)).toBeNull()
  // A page that names no changes sends the whole mind map.
  const whole = { data: toRecord(new Map([['n1', newIdea('Lake', { x: 0, y: 0 })]])) }
  // The whole map knows only n1, so reading it as a step also removes n12 and e2.
  expect(after(map, form.readStep(whole, map)!).size).toBe(1)
})

it('a letter brings the whole mind map to a few children, but to a class only what has changed', () => {
  const ideas = Array.from({ length: 100 }, (_, index) => [`n${index}`, styled] as const)
  const large = new Map<string, Idea | Link>(ideas)
  const letter: MindStep = [{ id: 'n1', before: { text: 'Fish' }, after: { text: 'Fishe' } }]
  expect(fromRecord(form.step(letter, large, 3)['data'])).toEqual(large)
  // For 25 children the data is left out, and only the one changed field travels.
  const message = JSON.stringify(form.step(letter, large, 25))
  expect(message.length).toBeLessThan(200)
  expect(form.readStep(JSON.parse(message), large)).toEqual(letter)
})
