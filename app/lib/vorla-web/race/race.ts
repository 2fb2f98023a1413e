import { computed, shallowRef, type ComputedRef, type ShallowRef } from 'vue'
import type { PresencePalette } from '../graphics/presencepalette'
import { fields, isWhole, type Fields } from '../kit/checks'
import { announce } from '../kit/people'
import { shareSession } from '../kit/session'
import type { Peer } from '../peer'
import { durations, hasEnd, type GameClock } from './gameclock'
import {
  finished,
  isPlaying,
  isScore,
  joined,
  left,
  nobody,
  readPlayers,
  readSeries,
  remaining,
  restarted,
  type Players,
} from './players'

export interface RaceOptions {
  bundleId: string
  palette: PresencePalette
  /** Everybody has the time that it shows when a series begins. */
  clock: GameClock
  /** Begins a game with new questions, and starts the clock: this child is the host. */
  begin(): void
  /** The settings that hold for everybody, under the names with which they travel. */
  settings(): Fields
  /** All questions of the series, likewise. */
  questions(): Fields
  /** How many questions that are. */
  length(): number
  /** Begins the game of another child with its settings and questions; false when they are no such thing. */
  join(series: Fields): boolean
  /** Makes ten more questions, and gives what the others need to have them too. */
  more(): Fields
  /** More questions from the host, still to be checked. */
  onMore(questions: Fields): void
  /** Nobody can be reached: she plays alone, and who wanted to join needs a game of her own. */
  onAlone?(): void
}

export interface Race {
  /** Null while she plays alone. */
  readonly players: Readonly<ShallowRef<Players | null>>
  /** Whether she may begin a game: alone, or for everybody. */
  readonly host: Readonly<ShallowRef<boolean>>
  /** Whether the settings, and the next game, have to wait. */
  readonly locked: ComputedRef<boolean>
  /** Her time is up. */
  finish(score: number): void
  /** The next series, for everybody. */
  restart(): void
  /** At each new question, with how many there are from here on: the last ten bring ten more. */
  topUp(remaining: number): void
}

const fewQuestions = 10
/** A series that is longer can't be joined: the others get no more. Her own game may have no end. */
const mostQuestions = 1000

type Message = { user: Peer; content: { action: string; data?: unknown } }

/**
 * Several children play the same timed series, each against a clock of her own. Who shares the page is the
 * host: her settings and questions are everybody's. When she leaves, whoever came next is the host.
 */
export function shareRace(options: RaceOptions): Race {
  const { clock } = options
  const players = shallowRef<Players | null>(null)
  const host = shallowRef(true)
  const locked = computed(() => !!players.value && !(host.value && players.value.playersPlaying.length === 0))
  /** The settings of the series that is on, if any: the host may have changed hers for the next one. */
  let config: Fields | null = null
  /** Her own result in it; null while she plays. */
  let result: number | null = null

  const session = shareSession<Message>({
    bundleId: options.bundleId,
    palette: options.palette,
    compressed: true,
    onAlone: options.onAlone,
    onShared(sharedHere) {
      host.value = session.host
      if (sharedHere || session.host) open()
    },
    onMessage({ user, content }) {
      const { action, data } = fields(content)
      if (typeof action === 'string' && Object.hasOwn(answers, action)) answers[action]!(fields(data), user)
    },
    onUser({ user, move }) {
      announce({ user, move })
      if (move === 1) return session.host ? welcome(user) : undefined
      if (players.value) players.value = left(players.value, user.networkId)
      if (session.host && !host.value) becomeHost()
      // Her result may have come while a list was on its way: she can't tell it again.
      else if (session.host) send('update-players', players.value!)
    },
    // Nobody hears her any more: she goes on as if all others had left.
    onClosed() {
      if (players.value) players.value = remaining(players.value, [session.me!.networkId])
      host.value = true
      if (!config) options.onAlone?.() // no host will begin any more
    },
  })

  const send = (action: string, data?: object) => session.send({ content: { action, data } })

  const answers: Record<string, (data: Fields, user: Peer) => void> = {
    'start-game'({ type, clockType, series, ...game }, user) {
      // Whoever plays already hears the welcome for a newcomer too.
      const meant = config ? type === 'restart' && fromHost(user) : type === 'init'
      if (!meant || !isWhole(clockType, 1, durations.length - 1)) return
      const before = clock.state.value
      clock.choose(clockType)
      if (!options.join(game)) return clock.resume(before)
      remember(readSeries(series))
    },
    'update-players'(data, user) {
      const list = fromHost(user) && readPlayers(data)
      if (!list) return
      // It may have left the host before she heard who has gone, or whose time is up.
      players.value = remaining(list, session.present)
      const isHers = list.series !== null && list.series === config?.series
      if (isHers && result !== null && isPlaying(list, session.me!.networkId)) tellResult(result)
    },
    'game-over'({ score, series }, { networkId }) {
      if (!players.value || !isScore(score)) return
      const about = readSeries(series)
      if (about !== null && about !== players.value.series) return
      players.value = finished(players.value, networkId, score)
    },
    'add-questions': () => host.value && hasRoom() && addQuestions(),
    'update-questions': (data, user) => fromHost(user) && hasRoom() && options.onMore(data),
  }

  const hasRoom = () => options.length() < mostQuestions
  const fromHost = ({ networkId }: Peer) => networkId === session.eldest

  function open() {
    players.value = joined(nobody, session.me!)
    begin()
  }

  function begin() {
    if (!hasEnd(clock.state.value)) clock.choose(1)
    options.begin()
    remember(players.value!.series)
  }

  function remember(series: number | null) {
    const { type, initial } = clock.state.value
    config = { clockType: type, clockInitial: initial, series, ...options.settings() }
    result = null
  }

  function tellResult(score: number) {
    result = score
    players.value = finished(players.value!, session.me!.networkId, score)
    send('game-over', { score, series: config?.series })
  }

  function welcome(user: Peer) {
    players.value = joined(players.value ?? nobody, user)
    tellAll('init')
  }

  function tellAll(type: 'init' | 'restart') {
    send('update-players', players.value!)
    send('start-game', { type, ...options.questions(), ...config })
  }

  /** The host before may have left before she could welcome somebody, or this child herself. */
  function becomeHost() {
    host.value = true
    if (!config) open()
    session.members((members) => {
      const known = new Set(players.value!.connectedPlayers.map(({ networkId }) => networkId))
      members.filter(({ networkId }) => !known.has(networkId)).forEach(welcome)
    })
  }

  function addQuestions() {
    const more = options.more()
    if (players.value) send('update-questions', more)
  }

  return {
    players,
    host,
    locked,
    finish(score) {
      if (players.value) tellResult(score)
    },
    restart() {
      if (!players.value) return options.begin()
      if (locked.value) return
      players.value = restarted(players.value, session.me!)
      begin()
      tellAll('restart')
    },
    topUp(remaining) {
      if (remaining > fewQuestions) return
      if (host.value) addQuestions()
      else send('add-questions')
    },
  }
}
