import { defaultPair, type Pair } from './colors'
import { fields, isText } from './kit/checks'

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
  const { networkId, name, colorvalue } = fields(user)
  if (!isText(networkId, 200) || networkId === '') return null
  return { networkId, name: isText(name, 200) ? name : '', colorvalue: cleanPair(colorvalue) }
}
