/*
 * Lists the missions in the order in which the player steps through them, each joining a map and
 * the toys of both sides with a function that makes its questions. Progress is kept by position in
 * this list, not by id. Moving an entry therefore hands its saved win to another mission, and a
 * list saved with a different length is refused when it is read back.
 */
import type { MapName } from './board'
import { difference, missing, number, sum, sumOrDifference, type Asks } from './questions'
import type { Kind } from './units'

export interface Mission {
  /** The key of its name. */
  readonly id: string
  readonly map: MapName
  /** The child's toys beside the castles, in the order in which they take their places. */
  readonly defenders: Partial<Record<Kind, number>>
  readonly enemies: number
  /** How many of ten enemies are of each kind. */
  readonly kinds: Partial<Record<Kind, number>>
  /**
   * Called anew for each question, with the source of chance passed in. sum(1, 3), for example,
   * draws both numbers from 1 to 3, so its results run from 2 to 6.
   */
  readonly asks: Asks
}

/**
 * The order of the keys counts, since an object keeps it: tanks come before soldiers. Several
 * missions share these objects, so a change to one at run time would reach all of them.
 */
const few = { tank: 2, soldier: 2 }
const onFoot = { tank: 1, soldier: 3 }
const tanks = { tank: 4 }
const many = { tank: 4, soldier: 4 }

/**
 * The numbers in kinds add up to ten in each entry, as 8 + 1 + 1 do in ADD5.
 */
export const missions: readonly Mission[] = [
  {
    id: 'Type',
    map: 'mountain',
    defenders: tanks,
    enemies: 22,
    kinds: { tank: 9, canon: 1 },
    asks: number,
  },
  {
    id: 'ADD3',
    map: 'trees',
    defenders: few,
    enemies: 20,
    kinds: { soldier: 8, tank: 2 },
    asks: sum(1, 3),
  },
  {
    id: 'ADD5',
    map: 'grass',
    defenders: onFoot,
    enemies: 30,
    kinds: { soldier: 8, tank: 1, helo: 1 },
    asks: sum(0, 5),
  },
  {
    id: 'SUM10',
    map: 'mountain',
    defenders: tanks,
    enemies: 30,
    kinds: { tank: 8, canon: 1, helo: 1 },
    asks: sum(0, 10),
  },
  {
    id: 'SUM15',
    map: 'trees',
    defenders: few,
    enemies: 30,
    kinds: { soldier: 7, tank: 3 },
    asks: sum(0, 15),
  },
  {
    id: 'SUM20',
    map: 'grass',
    defenders: onFoot,
    enemies: 40,
    kinds: { soldier: 7, tank: 2, helo: 1 },
    asks: sum(0, 20),
  },
  {
    id: 'TDN',
    map: 'mountain',
    defenders: many,
    enemies: 40,
    kinds: { soldier: 1, tank: 7, canon: 1, helo: 1 },
    asks: sum(10, 20),
  },
  {
    id: 'Missing',
    map: 'trees',
    defenders: few,
    enemies: 40,
    kinds: { soldier: 7, tank: 3 },
    asks: missing,
  },
  {
    id: 'S010',
    map: 'grass',
    defenders: tanks,
    enemies: 40,
    kinds: { tank: 9, canon: 1 },
    asks: difference(0, 10),
  },
  {
    id: 'S020',
    map: 'trees',
    defenders: few,
    enemies: 20,
    kinds: { soldier: 8, tank: 2 },
    asks: difference(0, 20),
  },
  {
    id: 'STW',
    map: 'mountain',
    defenders: many,
    enemies: 30,
    kinds: { soldier: 1, tank: 7, canon: 1, helo: 1 },
    asks: difference(10, 30),
  },
  {
    id: 'AAS',
    map: 'trees',
    defenders: few,
    enemies: 40,
    kinds: { soldier: 7, tank: 3 },
    asks: sumOrDifference,
  },
]
