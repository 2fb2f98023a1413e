import { fields, isList, isNumber, isWhole } from '../kit/checks'
import { cleanPeer, type Peer } from '../peer'

export interface Player {
  readonly user: Peer
  /** Null while she plays. */
  readonly score: number | null
}

/** Who takes part in a series, as the host tells the others. All lists begin with whoever came first. */
export interface Players {
  /** Its number, so that a late result doesn't count for the next one; null from a page that doesn't tell. */
  readonly series: number | null
  readonly connectedPlayers: readonly Peer[]
  readonly playersAll: readonly Player[]
  readonly playersPlaying: readonly Peer[]
}

export const nobody: Players = { series: 0, connectedPlayers: [], playersAll: [], playersPlaying: [] }

const mostPlayers = 200

export const joined = (players: Players, user: Peer): Players => ({
  ...players,
  connectedPlayers: [...players.connectedPlayers, user],
  playersAll: [...players.playersAll, { user, score: null }],
  playersPlaying: [...players.playersPlaying, user],
})

/** The host begins the next series. It waits for nobody else: all have the same time from here. */
export const restarted = ({ series, connectedPlayers }: Players, host: Peer): Players => ({
  series: (series ?? 0) + 1,
  connectedPlayers,
  playersAll: connectedPlayers.map((user) => ({ user, score: null })),
  playersPlaying: [host],
})

export function finished(players: Players, id: string, score: number): Players {
  const place = players.playersAll.findIndex(({ user, score }) => user.networkId === id && score === null)
  return {
    ...players,
    playersAll: players.playersAll.map((player, index) => (index === place ? { ...player, score } : player)),
    playersPlaying: without(players.playersPlaying, id),
  }
}

/** Who leaves before her time is up has no points. */
export const left = (players: Players, id: string): Players => ({
  ...finished(players, id, 0),
  connectedPlayers: without(players.connectedPlayers, id),
})

/** When only those with these ids are still there. */
export const remaining = (players: Players, present: readonly string[]): Players =>
  players.connectedPlayers
    .filter(({ networkId }) => !present.includes(networkId))
    .reduce((rest, { networkId }) => left(rest, networkId), players)

export const isPlaying = ({ playersAll }: Players, id: string): boolean =>
  playersAll.some(({ user, score }) => user.networkId === id && score === null)

/** The best first; among equals, and among those who still play, whoever came first. */
export const ranking = (players: readonly Player[]): Player[] =>
  [...players].sort((a, b) => (b.score ?? 0) - (a.score ?? 0))

/** What a host has sent; null when it is no such thing. */
export function readPlayers(data: unknown): Players | null {
  const { series, connectedPlayers, playersAll, playersPlaying } = fields(data)
  const lists = [connectedPlayers, playersAll, playersPlaying]
  if (!lists.every((list) => isList(list, mostPlayers))) return null
  const peers = (list: unknown) => (list as unknown[]).flatMap((user) => cleanPeer(user) ?? [])
  return {
    series: readSeries(series),
    connectedPlayers: peers(connectedPlayers),
    playersPlaying: peers(playersPlaying),
    playersAll: (playersAll as unknown[]).flatMap((player) => {
      const { user, score } = fields(player)
      const known = cleanPeer(user)
      return known ? { user: known, score: isScore(score) ? score : null } : []
    }),
  }
}

export const readSeries = (value: unknown): number | null => (isWhole(value, 0, 1_000_000) ? value : null)

export const isScore = (value: unknown): value is number => isNumber(value, 0, 1_000_000)

const without = (users: readonly Peer[], id: string) => users.filter(({ networkId }) => networkId !== id)
