import { existsSync, readdirSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import type { HtmlTagDescriptor, Plugin } from 'vite'
import { askAhead } from './ahead.ts'

const everyHead = (languages: string[]): HtmlTagDescriptor[] => [
  { tag: 'meta', attrs: { charset: 'utf-8' } },
  {
    tag: 'meta',
    attrs: {
      name: 'viewport',
      content:
        'width=device-width, initial-scale=1, minimum-scale=1, maximum-scale=1, user-scalable=no, viewport-fit=cover',
    },
  },
  { tag: 'script', children: `(${askAhead})(${JSON.stringify(languages)})` },
  // The real one comes with the child's colours; without any, the browser would ask for one at once.
  { tag: 'link', attrs: { rel: 'icon', href: 'data:,' } },
  { tag: 'link', attrs: { rel: 'stylesheet', href: '/lib/vorla-web/graphics/css/vorla-96dpi.css' } },
  { tag: 'style', children: '#activity-button { background-image: url(activity/activity-icon.svg) }' },
]

/** Gives the page of an activity what stands in the head of all of them. */
export const activityHead = (): Plugin => ({
  name: 'tembrolin-activity-head',
  transformIndexHtml: {
    order: 'pre',
    handler: (_page, { path, filename }) =>
      path.includes('/activities/') ? everyHead(languagesIn(join(dirname(filename), 'locales'))) : [],
  },
})

const languagesIn = (folder: string) =>
  existsSync(folder) ? readdirSync(folder).map((name) => basename(name, '.json')) : []
