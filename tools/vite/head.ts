import { existsSync, readdirSync } from 'node:fs'
import { basename, dirname, join, posix } from 'node:path'
import type { HtmlTagDescriptor, Plugin } from 'vite'
import { askForActivity, askForHost, askKept, checkOnlyKnownWords, chosenLanguage } from './ahead.ts'

/** The browser would offer to translate pages that aren't in its own language, with a box over the buttons. */
const notTranslated: HtmlTagDescriptor = { tag: 'meta', attrs: { name: 'google', content: 'notranslate' } }

const chosen = `(${chosenLanguage})()`

/** Only the oldest browsers ask for what they lack. */
const missing = (page: string): HtmlTagDescriptor => {
  const address = posix.join(posix.relative(posix.dirname(page), '/'), 'missing.js')
  return {
    tag: 'script',
    children: `[].with && Intl.Segmenter || document.write('<script src="${address}"><\\/script>')`,
  }
}

/** What stands in the head of every page; the script asks for the texts that its page needs. */
const headWith = (page: string, script: string): HtmlTagDescriptor[] => [
  { tag: 'meta', attrs: { charset: 'utf-8' } },
  {
    tag: 'meta',
    attrs: {
      name: 'viewport',
      content:
        'width=device-width, initial-scale=1, minimum-scale=1, maximum-scale=1, user-scalable=no, viewport-fit=cover',
    },
  },
  notTranslated,
  missing(page),
  { tag: 'script', children: `(${checkOnlyKnownWords})(${chosen});${script}` },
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
        if (path === '/index.html') return headWith(path, `(${askForHost})(${ask}, ${chosen})`)
        if (!path.includes('/activities/')) return [notTranslated]
        const languages = JSON.stringify(languagesIn(join(dirname(filename), 'locales')))
        return [...headWith(path, `(${askForActivity})(${ask}, ${chosen}, ${languages})`), ...activityStyles]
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

/**
 * Safari starts a page's modules before its styles are there: a board that is measured then has another size. A
 * plain script waits for the styles above it, and the modules for the plain script.
 */
export const stylesFirst = (): Plugin => ({
  name: 'tembrolin-styles-first',
  transformIndexHtml: {
    order: 'post',
    handler: (page) => page.replace('</head>', '  <script>/* after the styles */</script>\n  </head>'),
  },
})

const languagesIn = (folder: string) =>
  existsSync(folder) ? readdirSync(folder).map((name) => basename(name, '.json')) : []
