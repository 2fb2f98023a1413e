import { existsSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { expect, it } from 'vitest'
import { librariesUrl, readLibraries, readVideos, type Video } from './library'

it('takes texts and numbers from a library, and films that have an id', () => {
  const list = [{ id: 7, title: { a: 1 }, category: null }, { title: 'Lost' }, 'x']
  expect(readVideos(list)).toEqual([{ id: '7', title: '', category: '', image: '' }])
  expect(readVideos({ list })).toBeNull()
})

it.each(['en', 'fr', 'es', 'ja'])('has all our own films in %s', (language) => {
  const activity = resolve(import.meta.dirname, '..')
  const read = (path: string) => JSON.parse(readFileSync(resolve(activity, path), 'utf8'))
  const [library] = readLibraries(read(librariesUrl))!
  const films = readVideos(read(library!.database.replace('%language%', language)))!
  const filled = (template: string, film: Video) =>
    template.replace('%id%', film.id).replace('%image%', film.image)
  const files = films.flatMap((film) => [
    filled(library!.images, film),
    `${filled(library!.videos, film)}.mp4`,
  ])
  expect(files.length).toBeGreaterThan(30)
  expect(files.filter((file) => !existsSync(resolve(activity, file)))).toEqual([])
})
