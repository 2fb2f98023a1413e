import fit from '../graphics/icons/zoom/fit.svg'
import zoomIn from '../graphics/icons/zoom/in.svg'
import middle from '../graphics/icons/zoom/middle.svg'
import zoomOut from '../graphics/icons/zoom/out.svg'
import { MenuPalette } from '../graphics/menupalette'
import { say } from '../texts'
import type { Zoom } from './view'

const ways = [
  { way: 'out', icon: zoomOut, text: 'zoomOut' },
  { way: 'in', icon: zoomIn, text: 'zoomIn' },
  { way: 'all', icon: fit, text: 'zoomAll' },
  { way: 'middle', icon: middle, text: 'zoomMiddle' },
] as const

/** Smaller, larger, all of the board, or back to its middle. */
export function zoomPalette(button: HTMLElement, zoom: (way: Zoom) => void): MenuPalette {
  const items = ways.map(({ way, icon, text }) => ({
    id: `zoom-${way}`,
    icon,
    label: say(text),
    onPress: () => zoom(way),
  }))
  return new MenuPalette(button, button.title, items, { id: 'zoompalette' })
}
