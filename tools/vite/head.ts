import { existsSync, readdirSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import type { HtmlTagDescriptor, Plugin } from 'vite'
import { askForActivity, askForHost, askKept } from './ahead.ts'

/** What stands in the head of every page; the script asks for the texts that its page needs. */
const headWith = (script: string): HtmlTagDescriptor[] => [
  { tag: 'meta', attrs: { charset: 'utf-8' } },
  {
    tag: 'meta',
    attrs: {
      name: 'viewport',
      content:
        'width=device-width, initial-scale=1, minimum-scale=1, maximum-scale=1, user-scalable=no, viewport-fit=cover',
    },
  },
  { tag: 'script', children: script },
  // The real one comes with the child's colours; without any, the browser would ask for one at once.
  { tag: 'link', attrs: { rel: 'icon', href: 'data:,' } },
]

const activityStyles: HtmlTagDescriptor[] = [
  { tag: 'link', attrs: { rel: 'stylesheet', href: '/lib/vorla-web/graphics/css/vorla-96dpi.css' } },
  { tag: 'style', children: '#activity-button { background-image: url(activity/activity-icon.svg) }' },
]

/** Gives the host's page and those of the activities their heads. */
export function heads(): Plugin {
  let ask = ''
  return {
    name: 'tembrolin-heads',
    configResolved({ command }) {
      const build = command === 'build' ? Date.now().toString(36) : ''
      ask = `(address) => (${askKept})(address, '${build}')`
    },
    transformIndexHtml: {
      order: 'pre',
      handler(_page, { path, filename }) {
        if (path === '/index.html') return headWith(`(${askForHost})(${ask})`)
        if (!path.includes('/activities/')) return []
        const languages = JSON.stringify(languagesIn(join(dirname(filename), 'locales')))
        return [...headWith(`(${askForActivity})(${ask}, ${languages})`), ...activityStyles]
      },
    },
  }
}

/** The browser shows the home view first: before, a slow machine would draw the empty page. */
export const firstView = (): Plugin => ({
  name: 'tembrolin-first-view',
  transformIndexHtml: {
    order: 'post',
    handler: (page, { path }) =>
      path === '/index.html' ? page.replace('<script type="module"', '$& blocking="render"') : page,
  },
})

const languagesIn = (folder: string) =>
  existsSync(folder) ? readdirSync(folder).map((name) => basename(name, '.json')) : []
