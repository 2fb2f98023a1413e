import { appAddress } from 'vorla-web/env'

/** What a light can show. */
export interface Picture {
  /** The id of an activity, or a name of our own: designs hold it. */
  name: string
  /** Of an activity, what it is called. */
  title?: string
  /** The drawing, for `<use>`. */
  drawing: string
}

/** Pictures of the platform, beside the faces of the activities. */
const others = {
  journal: 'icons/activity-journal.svg',
  favorite: 'icons/emblem-favorite.svg',
  server: 'icons/network-wireless-connected-100.svg',
  cloud: 'icons/cloud-settings.svg',
}

export const randomPicture: Picture = { name: 'random', drawing: 'icons/random.svg#icon' }
export const plainPicture: Picture = { name: 'color', drawing: 'icons/color.svg#icon' }

/** All pictures in the order of their names. What can't be fetched is left out. */
export async function loadPictures(): Promise<Picture[]> {
  const [list, sheet] = await Promise.allSettled([fetchText('activities.json'), fetchText('pictures.svg')])
  if (sheet.status === 'fulfilled') document.body.insertAdjacentHTML('beforeend', sheet.value)
  const activities = list.status === 'fulfilled' ? (JSON.parse(list.value) as Activity[]) : []
  return [
    plainPicture,
    ...activities.map(({ id, name, directory, icon }) => ({
      name: id,
      title: name,
      drawing: `#${directory}/${icon}`,
    })),
    ...Object.entries(others).map(([name, path]) => ({ name, drawing: `#${path}` })),
  ]
    .filter(({ drawing }) => !drawing.startsWith('#') || document.getElementById(drawing.slice(1)))
    .sort((one, other) => (one.name < other.name ? -1 : 1))
}

interface Activity {
  id: string
  name: string
  directory: string
  icon: string
}

async function fetchText(path: string): Promise<string> {
  const response = await fetch(appAddress(path))
  if (!response.ok) throw new Error(`${response.status} ${path}`)
  return response.text()
}

/** A picture in a pair of colours. */
export function drawPicture(drawing: string, colour: number): SVGSVGElement {
  const svg = document.createElementNS('http://www.w3.org/2000/svg', 'svg')
  const use = document.createElementNS('http://www.w3.org/2000/svg', 'use')
  use.setAttribute('href', drawing)
  use.setAttribute('width', '100%')
  use.setAttribute('height', '100%')
  svg.append(use)
  wearColour(svg, colour)
  return svg
}

export const wearColour = (svg: SVGSVGElement, colour: number): void =>
  svg.setAttribute('class', `yeff-color${colour}`)
