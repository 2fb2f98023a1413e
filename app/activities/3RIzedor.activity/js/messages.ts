import { fields, isColour, isList, type Fields } from 'vorla-web/kit/checks'
import { isBoard, type BoardName } from './boards'
import type { Die, Pose } from './die'
import {
  fromEntries,
  isId,
  isKind,
  isPlace,
  isSpin,
  lookOf,
  mostDice,
  readPose,
  toEntry,
  type PlacedDie,
} from './entries'
import type { Turn } from './reading'

/** What the children of a shared board tell each other. */
export type News =
  | { action: 'add'; die: Die; x: number; z: number; turn: Turn | null }
  | { action: 'remove'; id: string }
  | { action: 'changeBg'; board: BoardName }
  /** Where all dice have come to rest. */
  | { action: 'positions'; poses: (RestingPose | null)[] }
  /** The whole board, for who has just come. */
  | { action: 'init'; dice: PlacedDie[]; board: BoardName | null }
  | { action: 'throw' }

/** Who names no die means the one at the same place in the list. */
export type RestingPose = Pose & { id?: string }

/** As it travels: a new die has no action. */
export interface Parcel {
  action?: string
  content: unknown
}

/** Goes out with every throw, always the same. */
const aThrow = [
  { x: 0, y: 0, z: 0 },
  { x: 0.7022, y: 0.117, z: 0.7022 },
]

export function toParcel(news: News): Parcel {
  const { action } = news
  switch (action) {
    case 'add':
      return { content: addRecord(news) }
    case 'remove':
      return { action, content: news.id }
    case 'changeBg':
      return { action, content: news.board }
    case 'positions':
      return { action, content: news.poses.map((pose) => pose && [pose.position, pose.turn, pose.id]) }
    case 'init':
      return {
        action,
        content: [news.dice.map(({ die, pose }) => [...toEntry(die, pose), die.id]), news.board],
      }
    case 'throw':
      return { action: 'positions', content: aThrow }
  }
}

/** Null for what no board can have sent. */
export function fromParcel({ action, content }: Fields, newId: () => string): News | null {
  switch (action) {
    case undefined:
      return readAdd(content)
    case 'remove':
      return isId(content) ? { action, id: content } : null
    case 'changeBg':
      return isBoard(content) ? { action, board: content } : null
    case 'positions':
      return isList(content, mostDice) ? readPositions(content) : null
    case 'init': {
      if (!isList(content, 2)) return null
      const [dice, board] = content
      return { action, dice: fromEntries(dice, newId), board: isBoard(board) ? board : null }
    }
    default:
      return null
  }
}

function readPositions(content: unknown[]): News {
  const poses = content.map((item): RestingPose | null => {
    const [position, turn, id] = isList(item, 3) ? item : []
    const pose = readPose(position, turn)
    return pose && { ...pose, ...(isId(id) && { id }) }
  })
  return { action: 'positions', poses }
}

const addRecord = ({ die, x, z, turn }: Extract<News, { action: 'add' }>) => ({
  shape: die.kind,
  color: die.colour,
  ifTransparent: die.look === 'wires',
  ifNumbers: die.look === 'numbers',
  xCoordinateShared: x,
  zCoordinateShared: z,
  ifImage: false,
  yCoordinateShared: null,
  quaternionShared: turn,
  sharedTextColor: die.ink,
  sharedAngVel1: die.spin[0],
  sharedAngVel2: die.spin[1],
  sharedAngVel3: die.spin[2],
  uniqueId: die.id,
})

function readAdd(content: unknown): News | null {
  const record = fields(content)
  const { shape: kind, color: colour, sharedTextColor: ink, uniqueId: id } = record
  const { xCoordinateShared: x, zCoordinateShared: z } = record
  const spin = [record.sharedAngVel1, record.sharedAngVel2, record.sharedAngVel3]
  if (!isKind(kind) || !isColour(colour) || !isColour(ink) || !isId(id) || !isSpin(spin)) return null
  if (!isPlace(x) || !isPlace(z)) return null
  const turn = readPose({ x: 0, y: 0, z: 0 }, record.quaternionShared)?.turn ?? null
  const look = lookOf(record.ifNumbers, record.ifTransparent)
  return { action: 'add', die: { id, kind, look, colour, ink, spin }, x, z, turn }
}
