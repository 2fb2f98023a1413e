import { svgOf } from '../words/pictures'

/** Pictures and places are drawn on a screen of 160 × 90. */
export const width = 160
export const height = 90

/** Where things stand. It goes on without a seam, since the camera moves along it. */
export interface Place {
  wall: string
  ground: string
  /** Behind the things. */
  behind: string
}

const repeated = (mark: string, ...columns: number[]) =>
  columns.map((x) => `<g transform="translate(${x})">${mark}</g>`).join('')

const hills = (colour: string) => `<path d="M0 64C30 64 40 46 80 46S130 64 160 64V90H0z" fill="${colour}"/>`
const cloud =
  '<path d="M0 14a5 5 0 0 1 4-8a8 8 0 0 1 15-1a6 6 0 0 1 5 9z" fill="#fff" opacity=".8" transform="translate(0 4)"/>'

export const places = {
  meadow: { wall: '#cfeafc', ground: '#a5d88a', behind: repeated(cloud, 8, 128) + hills('#bfe5a4') },
  kitchen: {
    wall: '#fff0d0',
    ground: '#f2a488',
    behind:
      repeated('<circle cy="14" r="3" fill="#fbdca0"/>', 10, 50, 90, 130) +
      repeated('<circle cy="34" r="3" fill="#fbdca0"/>', 30, 70, 110, 150),
  },
  room: {
    wall: '#e9e2fb',
    ground: '#d9b48f',
    behind: repeated('<path d="M-4 0h8v62h-8z" fill="#dfd5f7"/>', 10, 42, 74, 106, 138),
  },
  outdoors: { wall: '#ffe9d6', ground: '#b5d690', behind: repeated(cloud, 22, 110) + hills('#d2e6b4') },
  sea: {
    wall: '#a9dcf5',
    ground: '#f3dfae',
    behind: repeated(
      '<circle cy="30" r="3" fill="#cdebfa"/><circle cx="5" cy="20" r="2" fill="#cdebfa"/>',
      12,
      136,
    ),
  },
} satisfies Record<string, Place>

const ground = 62
const backdrop = ({ wall, ground: floor, behind }: Place) =>
  `<path d="M0 0h160.1v90H0z" fill="${wall}"/>${behind}<path d="M0 ${ground}h160.1v28H0z" fill="${floor}"/>`

/** Something that stands there, by its middle. */
const stand = (name: string, x: number, size: number) =>
  `<ellipse cx="${x}" cy="${ground + 3}" rx="${size * 0.4}" ry="2.4" fill="#000" opacity=".13"/>` +
  svgOf(name).replace(
    /<svg[^>]*?(viewBox="[^"]*")[^>]*>/,
    `<svg x="${x - size / 2}" y="${ground + 4 - size}" width="${size}" height="${size}" $1>`,
  )

const caption = (text: string) =>
  `<text x="80" y="82" text-anchor="middle" font-family="Andika" font-weight="700" font-size="13" fill="#2b2b33">${text}</text>`

/** One thing with its name. */
export const thing = (place: Place, picture: string, name: string) =>
  backdrop(place) + stand(picture, 80, 56) + caption(name)

/** The first things of a film side by side: its beginning, and without a name its picture in the library. */
export const title = (place: Place, pictures: string[], name = '') =>
  backdrop(place) +
  stand(pictures[1]!, 36, 40) +
  stand(pictures[2]!, 124, 40) +
  stand(pictures[0]!, 80, 54) +
  (name && caption(name))

export const placeholder = (name: string) =>
  `<path d="M0 0h160v90H0z" fill="#e9ebee"/><g opacity=".5">${stand(name, 80, 44)}</g>`

/** Scenes from left to right, as the camera passes them. */
export const strip = (scenes: string[]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width * scenes.length} ${height}">${scenes
    .map((scene, number) => `<g transform="translate(${width * number})">${scene}</g>`)
    .join('')}</svg>`
