import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { dirname, extname, join, sep } from 'node:path'
import type { Plugin } from 'vite'
import { activityList, hostTexts } from './activities.ts'
import { addMissing } from './missing.ts'
import { pictureSheet } from './pictures.ts'

const activityFolder = /^activities\/(ActivityTemplate\/\w+|\w+\.activity)\//
const madeInto = {
  anywhere: /\.(ts|vue|br)$|(^|\/)README\.md$/,
  activity: /^(index\.html|(css|js)\/.+\.css|(activity|icons|activity\/about)\.json)$/,
  platform: /\.(css|html)$|(^|\/)(icons\.json|alike\.txt)$/,
}

/**
 * Whether a file below `app` is data of a page, such as a picture, a sound or a story. It keeps its name and
 * place in the build, since journals store the paths; code, pages, styles and our own tables are made into others.
 */
export function isData(path: string): boolean {
  const place = activityFolder.exec(path)?.[0]
  const own = place ? madeInto.activity.test(path.slice(place.length)) : madeInto.platform.test(path)
  return !own && !madeInto.anywhere.test(path)
}

/** Adds what is collected from the activities' folders, and the pictures, sounds and texts beside the pages. */
export function pages(app: string, templates: boolean): Plugin {
  let output = ''

  /** The text of a file that exists only by collecting it, or nothing. */
  function collected(path: string): string | null {
    if (path === '/activities.json') return JSON.stringify(activityList(app, templates))
    if (path === '/pictures.svg') return pictureSheet(app, templates)
    if (path === '/missing.js') return `(${addMissing})()`
    if (path === '/credits.txt')
      return readFileSync(join(app, '../CREDITS.md'), 'utf8').replaceAll('](app/', '](')
    const language = /^\/locales\/([\w-]+)\.json$/.exec(path)?.[1]
    if (!language || !existsSync(join(app, 'locales', `${language}.json`))) return null
    return JSON.stringify(hostTexts(app, language, templates))
  }

  return {
    name: 'tembrolin-pages',
    configResolved(config) {
      output = config.build.outDir
    },
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const path = new URL(request.url ?? '/', 'http://page').pathname
        const text = collected(path)
        if (text === null) {
          // A missing table must be missing, not the host page.
          if (
            /\.(json|svg|png|mp3)$/.test(path) &&
            !existsSync(join(app, decodeURIComponent(path))) &&
            !path.startsWith('/@')
          ) {
            response.statusCode = 404
            return response.end()
          }
          return next()
        }
        const types = {
          '.js': 'text/javascript',
          '.json': 'application/json',
          '.svg': 'image/svg+xml',
          '.txt': 'text/plain',
        }
        response.setHeader('Content-Type', `${types[extname(path) as keyof typeof types]}; charset=utf-8`)
        response.end(text)
      })
    },
    writeBundle() {
      for (const name of readdirSync(app, { recursive: true, encoding: 'utf8' })) {
        if (!isData(name.replaceAll(sep, '/'))) continue
        if (!templates && name.includes('ActivityTemplate')) continue
        if (!statSync(join(app, name)).isFile()) continue
        mkdirSync(dirname(join(output, name)), { recursive: true })
        copyFileSync(join(app, name), join(output, name))
      }
      mkdirSync(join(output, 'locales'), { recursive: true })
      const tables = readdirSync(join(app, 'locales')).map((name) => `/locales/${name}`)
      for (const path of ['/activities.json', '/pictures.svg', '/missing.js', '/credits.txt', ...tables])
        writeFileSync(join(output, path), collected(path)!)
    },
  }
}
