import closer from '../graphics/icons/zoom/in.svg'
import further from '../graphics/icons/zoom/out.svg'
import usual from '../graphics/icons/zoom/usual.svg'
import wide from '../graphics/icons/zoom/wide.svg'
import { MenuPalette } from '../graphics/menupalette'
import type { L10n } from '../l10n'

/** From where a thing in three dimensions is seen. */
export interface Viewpoint {
  /** How far the view opens from top to bottom, in degrees: less shows everything larger. */
  zoom: number
  /** Steps around the thing: to the right and up. */
  walk(right: number, up: number): void
}

export interface ViewpointOptions {
  /** The smallest angle that a press still makes smaller, in whole degrees. */
  narrowsFrom: number
  /** The largest one that a press still makes larger. */
  widensTo: number
}

interface Lens {
  id: string
  /** Of the page's texts. */
  key: string
  icon: string
  change(angle: number): number
}

const lenses = ({ narrowsFrom, widensTo }: ViewpointOptions): Lens[] => [
  {
    id: 'zoom-in-button',
    key: 'ZoomIn',
    icon: closer,
    change: (angle) => angle - (angle >= narrowsFrom ? 5 : 0),
  },
  {
    id: 'zoom-out-button',
    key: 'ZoomOut',
    icon: further,
    change: (angle) => angle + (angle <= widensTo ? 5 : 0),
  },
  { id: 'zoom-equal-button', key: 'ZoomEqual', icon: usual, change: () => 29 },
  { id: 'zoom-to-button', key: 'ZoomTo', icon: wide, change: () => 35 },
]

const steps: Record<string, [right: number, up: number]> = {
  'up-button': [0, 1],
  'left-button': [-1, 0],
  'right-button': [1, 0],
  'down-button': [0, -1],
}

const button = (id: string) => document.getElementById(id) as HTMLButtonElement

/** Gives the page's "zoom-button" a palette, and its four arrows their steps. They look as in `buttons.css`. */
export function viewpointButtons(view: Viewpoint, l10n: L10n, options: ViewpointOptions): void {
  const items = lenses(options).map(({ id, key, icon, change }) => ({
    id,
    icon,
    label: l10n.get(`${key}.title`),
    onPress: () => (view.zoom = change(Math.floor(view.zoom))),
  }))
  const zoom = button('zoom-button')
  new MenuPalette(zoom, zoom.title, items, { id: 'zoom-palette', layout: 'pictures', stay: true })

  for (const [id, [right, up]] of Object.entries(steps))
    button(id).addEventListener('click', () => view.walk(right, up))
}
