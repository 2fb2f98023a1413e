/*
 * Turns the picture on the map into what the journal keeps, and back. Writing swaps the mode for
 * its place in modes and merges found into the features. Reading checks each value, and one that
 * doesn't fit gives way to a default, save for the region.
 */
import { fields, isNumber, isWhole } from 'vorla-web/kit/checks'
import { isStoredColour, sea, unpainted, type Look } from './colours'
import { isRegion, modes, type Mode, type Region } from './regions'

export interface Picture {
  region: Region
  mode: Mode
  sea: string
  /** All countries of the region; those that nobody has painted are `unpainted`. */
  looks: Map<string, Look>
  /** Who had their turn in the game. */
  found: string[]
}

/** What the journal keeps. */
export interface Saved {
  currents: Region[]
  lang: string
  /**
   * A place in modes, so reordering that list would change the mode of stored pictures.
   */
  mode: number
  cmw_bg: string
  features: Record<string, { candidate: boolean } & Look>
}

export const toSaved = ({ region, mode, sea, looks, found }: Picture, lang: string): Saved => ({
  currents: [region],
  lang,
  mode: modes.indexOf(mode),
  cmw_bg: sea,
  features: Object.fromEntries(
    [...looks].map(([name, look]) => [name, { candidate: !found.includes(name), ...look }]),
  ),
})

/** Throws when no region is named: without one there is nothing to show. */
export function fromSaved(saved: unknown): Picture {
  const { currents, mode, cmw_bg, features } = fields(saved)
  // Of several regions the last counts; an empty list gives undefined and so the error below.
  const region = Array.isArray(currents) ? currents.at(-1) : undefined
  if (!isRegion(region)) throw new Error('The map has no region')
  const countries = Object.entries(fields(features)).map(([name, stored]) => [name, fields(stored)] as const)
  return {
    region,
    mode: modes[isWhole(mode, 0, modes.length - 1) ? mode : 0]!,
    sea: isStoredColour(cmw_bg) ? cmw_bg : sea,
    looks: new Map(countries.map(([name, stored]) => [name, readLook(stored)])),
    found: countries.filter(([, { candidate }]) => candidate === false).map(([name]) => name),
  }
}

/**
 * Needs both colours, and takes a country with the fill of unpainted as unpainted, whatever its
 * stroke. A width that is no number from 0 to 20 becomes 1.
 */
function readLook({ stroke_color, stroke_width, fill_color }: Record<string, unknown>): Look {
  if (!isStoredColour(stroke_color) || !isStoredColour(fill_color)) return unpainted
  if (fill_color === unpainted.fill_color) return unpainted
  return { stroke_color, stroke_width: isNumber(stroke_width, 0, 20) ? stroke_width : 1, fill_color }
}
