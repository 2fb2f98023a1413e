/*
 * Checks how isData sorts paths, inside an activity's folder and outside it; the filtered lists
 * name each misjudged path when a test fails.
 */
import { expect, it } from 'vitest'
import { isData } from './pages.ts'

it('serves what an activity fetches, whatever it is called', () => {
  const book = 'activities/Book.activity'
  const data = [
    'stories/README.txt',
    'stories/fox.md',
    'pages/index.html',
    'themes/night.css',
    'icons/icons.json',
    'CREDITS.md',
  ]
  const made = ['index.html', 'css/activity.css', 'js/shelf.ts', 'icons.json', 'activity/about.json']
  expect(data.filter((name) => !isData(`${book}/${name}`))).toEqual([])
  expect(made.filter((name) => isData(`${book}/${name}`))).toEqual([])
  // Outside an activity folder the platform rule applies, so icons.json and alike.txt count as
  // made.
  const host = ['index.html', 'css/styles.css', 'icons.json', 'activities/alike.txt', 'locales/fr.json']
  expect(host.filter(isData)).toEqual(['locales/fr.json'])
})
