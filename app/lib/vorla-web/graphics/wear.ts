import type { Pair } from '../colors'
import { generateYeffLogoWithColor } from './icon'

/** The browser draws the window's icon on the page's own thread: it comes when the first view stands. */
const untilCalm = 1000

/** The page shows whose it is: its icon, and what is marked on it, take the user's colours. */
export function wear(pair: Pair): void {
  document.documentElement.style.setProperty('--accent', pair.stroke)
  document.documentElement.style.setProperty('--accent-fill', pair.fill)
  setTimeout(() => {
    const icon =
      document.querySelector<HTMLLinkElement>('link[rel~="icon"]') ?? document.createElement('link')
    icon.type = 'image/svg+xml'
    icon.rel = 'shortcut icon'
    icon.href = generateYeffLogoWithColor(pair)
    if (!icon.isConnected) document.head.append(icon)
  }, untilCalm)
}
