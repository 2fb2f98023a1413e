import { shallowRef, type Ref } from 'vue'
import { environment } from 'vorla-web/env'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { isWhole } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { sendThirdHome } from 'vorla-web/kit/sendhome'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import type { UserChange } from 'vorla-web/presence'
import type { Play } from './play'
import { itemsAtStart, mostTaken, reverse, take } from './takegame'

interface Message {
  user: Peer
  action: unknown
  content: unknown
}

/** Lets the first friend who comes play against the child. Tells whether the levels have a meaning. */
export function playTogether(play: Play, palette: PresencePalette): Ref<boolean> {
  const { game, opponent, switched } = play
  const levelsMatter = shallowRef(!environment().sharedId)
  /** Until something has been taken, the host may let the other side begin. */
  let untouched = false

  const session = shareSession<Message>({
    bundleId: 'org.brenmoor.VazeRovAzure',
    palette,
    ownMessages: true,
    onShared: () => (levelsMatter.value = false),
    onAlone: () => (levelsMatter.value = true),
    onMessage,
    onUser,
    onClosed: goOnAlone,
  })
  const send = (action: string, content: unknown) => session.send({ action, content })
  const isMe = (user: Peer) => user.networkId === session.me?.networkId

  function onUser(change: UserChange) {
    const { user, move } = change
    announce(change, { height: 30 })
    if (move === -1) {
      if (user.networkId === opponent.value?.networkId) goOnAlone()
    } else if (session.host) {
      if (opponent.value) send('exit', user.networkId)
      else welcome(user)
    }
  }

  function welcome(user: Peer) {
    const { items, player } = game.value
    levelsMatter.value = false
    play.show(game.value) // the computer takes nothing any more
    opponent.value = user
    send('init', items || itemsAtStart)
    if (items > 0 && player === 1) send('update', 0) // her turn, in place of the computer
  }

  function goOnAlone() {
    const game = play.taken()
    if (game !== play.game.value) play.show(game)
    opponent.value = null
    switched.value = false
    levelsMatter.value = true
  }

  function onMessage({ user, action, content }: Message) {
    const fromHost = user.networkId === session.eldest
    if (action === 'exit' && fromHost && content === session.me?.networkId) sendThirdHome()
    if (action === 'init' && fromHost && isWhole(content, 1, itemsAtStart)) {
      if (!isMe(user)) opponent.value = user
      play.show({ items: content, player: isMe(user) ? 0 : 1 }) // who sends it begins
      switched.value = false
      untouched = true
    }
    if (action === 'update' && isWhole(content, 0, mostTaken)) update(user, content, fromHost)
  }

  function update(user: Peer, count: number, fromHost: boolean) {
    const isPlayer = isMe(user) || user.networkId === opponent.value?.networkId
    if (!opponent.value || !isPlayer) return
    play.finishTake()
    if (count === 0) {
      if (!fromHost || !untouched) return
      play.show(reverse(game.value))
      switched.value = true
    } else {
      if (game.value.player !== (isMe(user) ? 0 : 1) || count > game.value.items) return
      if (isMe(user)) play.show(take(game.value, count))
      else play.showTake(count)
    }
    untouched = false
  }

  play.join({
    get host() {
      return session.host
    },
    take: (count) => send('update', count),
    begin: () => send('init', itemsAtStart),
    switchPlayer: () => send('update', 0),
  })
  return levelsMatter
}
