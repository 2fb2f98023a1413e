import { shallowRef } from 'vue'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { storedFields } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { quickSounds } from 'vorla-web/kit/quicksounds'
import { sendThirdHome } from 'vorla-web/kit/sendhome'
import { packed, shareSession, unpacked, type Session } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { addressOf, letters, type CardSet } from './cards'
import { useCollection } from './collection'
import { deal, endTry, isMissed, newGame, nextAfter, playedAlone, playedBy, turnUp, type Game } from './game'
import { readNews, type News } from './messages'
import { readCardSets, readGame } from './reading'

/** In milliseconds after a missed pair: so long it can be looked at, and then the next player has her turn. */
const lookingTime = 2000
const handOver = 300

export interface Saved {
  game: Game
  /** What the child has made, also when she plays with other cards now. */
  sets: CardSet[]
}

/** The game on the board, alone or with a friend. */
export function usePlay() {
  const game = shallowRef<Game | null>(null)
  const collection = useCollection()
  const me = shallowRef('')
  const sounds = quickSounds()
  let session: Session<{ content: string }> | null = null
  let waiting: ReturnType<typeof setTimeout>[] = []
  /** Who has turned up the two cards that lie open. */
  let missedBy = ''
  /** How much of what this child has told hasn't come back yet. */
  let underWay = 0

  /** Whatever the last try still had to do is over. */
  function show(next: Game) {
    waiting.forEach(clearTimeout)
    missedBy = ''
    game.value = next
  }

  function turn(position: number, player: string) {
    const before = game.value!
    const after = turnUp(before, position, player)
    if (after === before) return
    game.value = after
    const { sound } = after.cards[position]!
    if (sound) {
      sounds.hush()
      sounds.play(addressOf(sound))
    }
    if (!isMissed(after)) return
    missedBy = player
    waiting = [setTimeout(() => (game.value = endTry(game.value!)), lookingTime)]
    if (player === '' || player !== me.value) return
    const next = () => tell({ action: 'updateCurrentPlayer', currentPlayer: nextAfter(game.value!, player) })
    waiting.push(setTimeout(next, lookingTime + handOver))
  }

  /** Everybody, also this page, does it when it comes back: so all do the same in the same order. */
  function tell(news: News) {
    underWay++
    session!.send({ content: packed(news) })
  }

  function hear(user: Peer, news: News | null) {
    const { players = [], currentPlayer = '' } = game.value ?? {}
    const plays = (id: string) => players.some(({ networkId }) => networkId === id)
    if (!news || !(plays(user.networkId) || user.networkId === session?.eldest)) return
    switch (news.action) {
      case 'updateGame':
        if (!news.game.players.some(({ networkId }) => networkId === me.value)) return
        collection.keep(news.game.template)
        return show(news.game)
      case 'updateCurrentPlayer':
        if (currentPlayer !== '' || !plays(news.currentPlayer)) return
        return show({ ...endTry(game.value!), currentPlayer: news.currentPlayer })
      case 'cardClick':
        if (user.networkId === currentPlayer) turn(news.position, currentPlayer)
    }
  }

  function share(palette: PresencePalette) {
    const newcomers = new Set<string>()
    let admitted = false

    /** The first two who are there play; the host gives them the board. */
    const meet = () =>
      session!.members((members) => {
        const players = members.slice(0, 2)
        const ids = players.map(({ networkId }) => networkId)
        if (!admitted && !ids.includes(me.value)) return sendThirdHome()
        admitted = true
        if (!session!.host) return
        const before = game.value?.players.map(({ networkId }) => networkId) ?? []
        if (ids.join() === before.join() && !ids.some((id) => newcomers.has(id))) return
        if (underWay > 0) return meet() // the pair that she finds just now belongs to the board
        newcomers.clear()
        tell({ action: 'updateGame', game: playedBy(game.value ?? newGame(letters, 4), players, me.value) })
      })

    session = shareSession<{ user: Peer; content: string }>({
      bundleId: 'org.brenmoor.Virezivi',
      palette,
      ownMessages: true,
      onShared() {
        me.value = session!.me!.networkId
        meet()
      },
      onAlone: () => (game.value ??= newGame(letters, 4)),
      onMessage({ user, content }) {
        if (user.networkId === me.value) underWay = Math.max(0, underWay - 1)
        const news = readNews(unpacked(content))
        hear(user, news)
        // The cards may have been dealt before the newcomer was on the board.
        if (news?.action === 'updateGame' && game.value === news.game && session!.host) meet()
      },
      onUser(change) {
        announce(change, { height: 30 })
        if (change.move === 1) newcomers.add(change.user.networkId)
        meet()
      },
      onClosed() {
        console.log('Connection closed')
        underWay = 0
        show(game.value ? playedAlone(game.value) : newGame(letters, 4))
      },
    })
  }

  return {
    game,
    sets: collection.sets,
    /** This child's network id in a shared game. */
    me,
    share,
    begin: () => show(newGame(letters, 4)),
    restore(saved: unknown) {
      const { game: stored, sets } = storedFields(saved)
      const read = stored ? readGame(stored) : newGame(letters, 4)
      if (!read) throw new Error('There is no game in it')
      collection.own.value = readCardSets(sets)
      collection.keep(read.template)
      show(playedAlone(read))
    },
    save: (): Saved | undefined =>
      game.value ? { game: game.value, sets: collection.own.value } : undefined,
    press(position: number) {
      const { multiplayer, currentPlayer } = game.value!
      // When her board is on its way to the others, what she does comes after it.
      if (!multiplayer && underWay === 0) turn(position, '')
      else if (!multiplayer || currentPlayer === me.value) tell({ action: 'cardClick', position })
    },
    /** New cards, perhaps of another set or on a larger board. */
    deal(change: Partial<Pick<Game, 'template' | 'size'>> = {}) {
      const before = game.value
      if (!before) return
      const currentPlayer = missedBy ? nextAfter(before, missedBy) : before.currentPlayer
      const next = deal({ ...before, ...change, currentPlayer })
      if (before.multiplayer) tell({ action: 'updateGame', game: next })
      else show(next)
    },
    /** Changes the cards that the child plays with from the next deal on. */
    changeSet(change: Partial<CardSet>, name: string) {
      const before = game.value!
      game.value = { ...before, template: collection.change(before.template, change, name) }
    },
  }
}
