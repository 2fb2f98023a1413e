import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { activityFolders } from './activities.ts'

/**
 * The pictures of the host and the faces of the activities in one file, each under its path: a home
 * view with sixty activities asks once, not sixty times.
 */
export function pictureSheet(app: string, templates: boolean): string {
  const paths = [
    ...readdirSync(join(app, 'icons')).map((name) => `icons/${name}`),
    ...activityFolders(app, templates).map((folder) => `${folder}/activity/activity-icon.svg`),
  ].filter((path) => path.endsWith('.svg') && existsSync(join(app, path)))
  const symbols = paths.map((path) => symbol(path, readFileSync(join(app, path), 'utf8')))
  return `<svg xmlns="http://www.w3.org/2000/svg" style="display: none">${symbols.join('')}</svg>`
}

function symbol(path: string, file: string): string {
  const colors = Object.fromEntries(
    [...file.matchAll(/<!ENTITY (\w+) "(.*?)">/g)].map(([, name, color]) => [name, color]),
  )
  const [, attributes, drawing] = /<svg([^>]*)>(.*)<\/svg>/s.exec(file)!
  const viewBox = /viewBox=".*?"/.exec(attributes!)![0]
  const colored = drawing!.replace(/&(\w+);/g, (entity, name) => colors[name] ?? entity)
  return `<symbol id="${path}" ${viewBox}>${colored.replace(/>\s+</g, '><').trim()}</symbol>`
}
