import { isList } from 'vorla-web/kit/checks'
import { planetNamed, type PlanetName } from './planets'

/** What a child looks at. */
export interface View {
  open: 'list' | 'positions' | PlanetName
  turning: boolean
  facts: boolean
}

/** What the journal keeps: whether the row is open, or which planet; whether it turns, and has its facts beside it. */
export type SavedView = [positions: boolean, planet: PlanetName | null, turning: boolean, facts: boolean]

export const list: View = { open: 'list', turning: true, facts: true }
export const positions: View = { ...list, open: 'positions' }

export const toSaved = ({ open, turning, facts }: View): SavedView => [
  open === 'positions',
  open === 'positions' || open === 'list' ? null : open,
  turning,
  facts,
]

/** Throws when it isn't a view at all: then the journal's entry stays as it is. */
export function fromSaved(saved: unknown): View {
  if (!isList(saved, 4) || typeof (saved[0] ?? false) !== 'boolean') throw new Error('Not a view')
  const [isRow, name, turning, facts] = saved
  if (isRow === true) return positions
  const planet = planetNamed(name)
  return planet ? { open: planet.name, turning: turning !== false, facts: facts !== false } : list
}
