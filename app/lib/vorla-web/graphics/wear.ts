import type { Pair } from '../colors'
import { generateYeffLogoWithColor } from './icon'

/** The page shows whose it is: its icon, and what is marked on it, take the user's colours. */
export function wear(pair: Pair): void {
  document.documentElement.style.setProperty('--accent', pair.stroke)
  document.documentElement.style.setProperty('--accent-fill', pair.fill)
  const icon = document.querySelector<HTMLLinkElement>('link[rel~="icon"]') ?? document.createElement('link')
  icon.type = 'image/svg+xml'
  icon.rel = 'shortcut icon'
  icon.href = generateYeffLogoWithColor(pair)
  document.head.append(icon)
}
