import { defaultPair, type Pair } from './colors'

/** Another user as the network shows her. Everything in it is her own claim. */
export interface Peer {
  networkId: string
  name: string
  colorvalue: Pair
}

const color = (value: unknown, otherwise: string) =>
  typeof value === 'string' && /^#[\dA-Fa-f]{6}$/.test(value) ? value : otherwise

/** A usable colour pair, whatever came over the network. */
export function cleanPair(pair: unknown): Pair {
  const { stroke, fill } = (pair ?? {}) as Partial<Pair>
  return { stroke: color(stroke, defaultPair.stroke), fill: color(fill, defaultPair.fill) }
}

/** A user as she came over the network; null when she can't be told from others. */
export function cleanPeer(user: unknown): Peer | null {
  if (typeof user !== 'object' || user === null) return null
  const { networkId, name, colorvalue } = user as Partial<Record<keyof Peer, unknown>>
  if (typeof networkId !== 'string' || networkId === '') return null
  return { networkId, name: typeof name === 'string' ? name : '', colorvalue: cleanPair(colorvalue) }
}
