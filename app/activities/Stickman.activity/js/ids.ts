import type { Stickman } from './scene'

export const isOwnedBy = (id: string, networkId: string): boolean => id.startsWith(`${networkId}_`)

/**
 * Gives all figures to one child: "Ada_1700" of Ada becomes "Bo_1700", and one that had only a number gets the
 * time and its place.
 */
export function givenTo(owner: string, stickmen: readonly Stickman[], time: number): Stickman[] {
  const taken = new Set(stickmen.map(({ id }) => id).filter((id) => isOwnedBy(id, owner)))
  return stickmen.map((stickman, place) => {
    if (isOwnedBy(stickman.id, owner)) return stickman
    const rest = stickman.id.replace(/^[^_]*_?/, '')
    let id = `${owner}_${rest || `${time}_${place}`}`
    if (taken.has(id)) id += `_${place}`
    taken.add(id)
    return { ...stickman, id }
  })
}
