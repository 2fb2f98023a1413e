// @vitest-environment happy-dom
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeAll, beforeEach, expect, it, vi } from 'vitest'
import type { TourOptions, TourStep } from 'vorla-web/tour'

let shown: { steps: TourStep[]; options: TourOptions } | undefined
vi.mock('vorla-web/tour', () => ({
  startTour: (steps: TourStep[], options: TourOptions) => (shown = { steps, options }),
}))

let tutorial: typeof import('./tutorial')
let activities: typeof import('./activities')

beforeAll(async () => {
  const table = readFileSync(join(import.meta.dirname, '../../locales/en.json'), 'utf8')
  vi.stubGlobal('fetch', async () => new Response(table))
  tutorial = await import('./tutorial')
  activities = await import('./activities')
  await (await import('./localization')).init()
})
beforeEach(() => (shown = undefined))

const titles = () => shown?.steps.map(({ title }) => title)

const notes = {
  id: 'org.brenmoor.dedarovarod',
  name: 'Notes <b>',
  version: '1',
  directory: 'activities/Notes.activity',
  icon: 'notes.svg',
  favorite: true,
}

it('ends at home with an activity to try, if it is there', async () => {
  await tutorial.startTutorial('home')
  expect(titles()!.at(-1)).toBe('Not connected')
  activities.set([notes])
  await tutorial.startTutorial('home')
  expect(titles()!.at(-1)).toBe("Now it's your turn!")
  expect(shown!.steps.at(-1)!.intro).toContain('activities/Notes.activity/notes.svg')
  expect(tutorial.activityId).toBe(notes.id)
  await tutorial.startTutorial('list')
  expect(tutorial.activityId).toBeNull()
})

it('presents the activities from the one that was asked about, their names as text', async () => {
  await tutorial.startTutorial('activities', { activities: [notes, notes], startFromIndex: 1 })
  expect(titles()).toEqual(Array(2).fill('Notes &lt;b&gt; activity'))
  expect(shown!.options.start).toBe(1)
})

it.each([
  [0, false, 'Write the address of your server here. Your teacher knows it.'],
  [1, false, 'Write your name here, just as you did the first time.'],
  [1, true, 'Write your name here. Your friends will see it.'],
  [2, true, 'Choose some pictures and remember their order. They are your password: tell nobody!'],
  [
    4,
    true,
    'Here you read what this server keeps about you. Read it together with a grown-up before you choose.',
  ],
])('explains step %d of the login (new user: %s)', async (index, createMode, text) => {
  await tutorial.startTutorial('auth', { index, createMode })
  expect(shown!.steps.map(({ intro }) => intro)[0]).toBe(text)
  expect(shown!.steps).toHaveLength(3)
})

it.each([
  ['auth', { index: 5 }],
  ['attic', {}],
])('shows nothing where there is nothing to show: %s %o', async (view, options) => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  expect(await tutorial.startTutorial(view, options)).toBeUndefined()
  expect(shown).toBeUndefined()
  expect(log).toHaveBeenCalledWith('Tutorial not found for view:', view)
})
