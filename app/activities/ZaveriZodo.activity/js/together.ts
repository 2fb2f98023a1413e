import { computed, shallowRef, type ComputedRef, type ShallowRef } from 'vue'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields, isList, isWhole, type Fields } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { shareSession, type Session } from 'vorla-web/kit/session'
import type { L10n } from 'vorla-web/l10n'
import { cleanPeer, type Peer } from 'vorla-web/peer'
import { readQuestions, type Question } from './question'

export interface Result {
  readonly user: Peer
  readonly score: number
}

/** Who has played the minute, and who still plays. */
export interface Standing {
  readonly gameover: readonly Result[]
  readonly gameplaying: readonly Peer[]
}

/** What the children share, as the page plays it. */
export interface SharedGame {
  /** Null for a child who has come to join and waits for the others' questions. */
  questions(): readonly Question[] | null
  isPlaying(): boolean
  score(): number
  /** Without questions it makes its own. */
  begin(questions?: readonly Question[]): void
  /** Drops the game that the child had alone. */
  wait(): void
}

export interface Together {
  /** Null while she plays alone. */
  readonly standing: Readonly<ShallowRef<Standing | null>>
  /** Whether the next game has to wait for somebody else. */
  readonly locked: ComputedRef<boolean>
  share(palette: PresencePalette, l10n: L10n): void
  /** The next game, for everybody. */
  restart(): void
  finish(score: number): void
}

interface Message {
  user: Peer
  content: { action: string; data: unknown } & Partial<Standing>
}

const mostPlayers = 200

/**
 * All answer the same questions, each in a minute of her own. The host gives them to whoever comes, and begins the
 * next game when nobody plays any more. When she leaves, whoever came next is the host.
 */
export function playTogether(game: SharedGame): Together {
  const standing = shallowRef<Standing | null>(null)
  const host = shallowRef(true)
  const locked = computed(() => !!standing.value && !(host.value && standing.value.gameplaying.length === 0))
  let session: Session<Message>

  const send = (action: string, data: unknown) => session.send({ content: { action, data } })
  const sendGame = () =>
    session.welcome({ content: { action: 'init', data: game.questions(), ...standing.value! } })

  /** The host's list of players is everybody's. */
  function setPlaying(action: 'adduser' | 'removeuser', gameplaying: readonly Peer[]) {
    standing.value = { ...standing.value!, gameplaying }
    if (host.value) send(action, gameplaying)
  }

  function finished(user: Peer, score: number) {
    const { gameover, gameplaying } = standing.value!
    const others = gameover.filter((result) => result.user.networkId !== user.networkId)
    standing.value = { gameover: [...others, { user, score }], gameplaying }
    setPlaying('removeuser', without(gameplaying, user))
  }

  function finish(score: number) {
    send('gameover', score)
    finished(session.me!, score)
  }

  /** Her own result has its place among those of the others where everybody has heard it. */
  function putLast({ networkId }: Peer) {
    const { gameover, gameplaying } = standing.value!
    const own = gameover.filter(({ user }) => user.networkId === networkId)
    const others = gameover.filter((result) => !own.includes(result))
    standing.value = { gameover: [...others, ...own], gameplaying }
  }

  function becomeHost() {
    host.value = true
    if (!game.questions()) game.begin()
    sendGame() // for those who came while there was no host
  }

  const answers: Record<string, (content: Fields, user: Peer) => void> = {
    init({ data, gameover, gameplaying }, user) {
      const questions = readQuestions(data)
      if (!questions || user.networkId !== session.eldest || game.isPlaying()) return
      // Whoever has these questions hears what is meant for a newcomer.
      if (JSON.stringify(questions) === JSON.stringify(game.questions())) return
      // What a newcomer has heard since she came may not be in there yet.
      const heard = game.questions() ? [] : standing.value!.gameover
      standing.value = { gameover: readResults(gameover), gameplaying: readPeers(gameplaying) }
      for (const { user, score } of heard) finished(user, score)
      game.begin(questions)
    },
    adduser: ({ data }, user) => user.networkId === session.eldest && setPlaying('adduser', readPeers(data)),
    removeuser: ({ data }, user) =>
      user.networkId === session.eldest && setPlaying('removeuser', readPeers(data)),
    gameover: ({ data }, user) => isScore(data) && finished(user, data),
  }

  return {
    standing,
    locked,
    share(palette, l10n) {
      session = shareSession<Message>({
        bundleId: 'org.kestwold.ZaveriZodo',
        palette,
        ownMessages: true,
        onShared() {
          host.value = session.host
          if (!host.value) game.wait()
          else if (!game.questions()) game.begin()
          standing.value = { gameover: [], gameplaying: host.value ? [session.me!] : [] }
          if (host.value && !game.isPlaying()) finished(session.me!, game.score())
        },
        onMessage({ user, content }) {
          const { action, ...rest } = fields(content)
          if (user.networkId === session.me?.networkId)
            return action === 'gameover' ? putLast(user) : undefined
          if (typeof action === 'string' && Object.hasOwn(answers, action)) answers[action]!(rest, user)
        },
        onUser({ user, move }) {
          announce({ user, move }, { text: l10n.get(move === 1 ? 'joined' : 'left', { name: user.name }) })
          const others = without(standing.value!.gameplaying, user)
          if (move === 1) {
            if (host.value) sendGame()
            setPlaying('adduser', [...others, user])
          } else {
            setPlaying('removeuser', others)
            if (session.host && !host.value) becomeHost()
            // The host may have left before she heard that this child's time is up.
            const isListed = others.some(({ networkId }) => networkId === session.me!.networkId)
            if (isListed && game.questions() && !game.isPlaying()) finish(game.score())
          }
        },
        onAlone: () => !game.questions() && game.begin(),
        onClosed() {
          standing.value = null
          host.value = true
          if (!game.questions()) game.begin()
        },
      })
    },
    restart() {
      if (locked.value) return
      game.begin()
      if (!standing.value) return
      standing.value = { gameover: [], gameplaying: [] }
      session.members((gameplaying) => {
        standing.value = { gameover: [], gameplaying }
        sendGame()
        setPlaying('adduser', gameplaying) // who has come meanwhile has the questions already
      })
    },
    finish: (score) => standing.value && finish(score),
  }
}

const without = (users: readonly Peer[], { networkId }: Peer) =>
  users.filter((user) => user.networkId !== networkId)

const isScore = (value: unknown): value is number => isWhole(value, 0, 10_000)

const readPeers = (value: unknown): Peer[] =>
  isList(value, mostPlayers) ? value.flatMap((user) => cleanPeer(user) ?? []) : []

const readResults = (value: unknown): Result[] =>
  isList(value, mostPlayers)
    ? value.flatMap((result) => {
        const { user, score } = fields(result)
        const known = cleanPeer(user)
        return known && isScore(score) ? { user: known, score } : []
      })
    : []
