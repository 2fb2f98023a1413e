/*
 * Connects a chess table with a friend's over a shared session. When somebody joins, the host
 * seats the first one as opponent and sends `restart` and `init`; later comers are sent home.
 * Messages also come back to their sender, so both computers change their tables in the same
 * handlers. Orders count only from the eldest in the session, moves only from the two players.
 * What `play` needs for sending is handed to it at the end through `play.join`.
 */
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields, isWhole } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { sendThirdHome } from 'vorla-web/kit/sendhome'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import type { UserChange } from 'vorla-web/presence'
import { played } from './game'
import type { Play } from './play'
import { isInCheck, otherSide, type Side } from './position'
import { goesOn, readState, toState } from './saved'
import { freshTable, resultOf, type Table } from './table'

interface Message {
  user: Peer
  content: unknown
}

interface Options {
  /** Keeps the child's own game before one with a friend takes its place. */
  keepGame(): void
  /** The network is gone: the activity ends here. */
  onClosed(): void
}

/** Lets the first friend who comes play against the child instead of the computer. */
export function playTogether(play: Play, palette: PresencePalette, { keepGame, onClosed }: Options): void {
  const { table, opponent, sent } = play

  const session = shareSession<Message>({
    bundleId: 'org.kestwold.ChessActivity',
    palette,
    ownMessages: true,
    onMessage,
    onUser,
    onClosed() {
      goOnAlone()
      palette.remove() // it would say that she can go on alone here
      onClosed()
    },
  })
  const send = (action: string, data?: unknown) => session.send({ content: { action, data } })
  const isMe = (user: Peer) => user.networkId === session.me?.networkId

  const begin = () => send('restart')
  const arrange = ({ color, game, clock }: Table) =>
    send('init', { chessColor: color, state: toState(game), clock })

  function onUser(change: UserChange) {
    const { user, move } = change
    announce(change, { height: 30 })
    if (move === -1) {
      if (user.networkId === opponent.value?.networkId) goOnAlone()
    } else if (session.host) {
      // The message names the newcomer, and whoever receives it compares that with their own id.
      if (opponent.value) return send('exit', user.networkId)
      // Must come before `begin`, whose order puts an empty game on the table.
      keepGame()
      opponent.value = user
      begin()
      arrange(freshTable(table.value.color, table.value.clock))
    }
  }

  function goOnAlone() {
    // Side and clock stay as they are. Once `opponent` is null, `takeMove` ignores whatever still
    // arrives.
    table.value = { ...table.value, game: play.game.value }
    sent.value = null
    opponent.value = null
  }

  /** From the host, also when that is this child. */
  const orders: Record<string, (data: unknown, host: Peer) => void> = {
    init(data, host) {
      const { chessColor, state, clock } = fields(data)
      const game = readState(state)
      // One bad value drops the whole order and leaves the table as it was.
      if (!game || !isWhole(chessColor, 0, 1) || !isWhole(clock, 0, 3)) return
      // The colour sent is the host's own: if it is 0, the friend sits down with 1.
      const hostSide = chessColor as Side
      if (!isMe(host)) opponent.value = host
      sent.value = null
      play.sit({ game, color: isMe(host) ? hostSide : otherSide(hostSide), clock, late: null })
    },
    restart() {
      sent.value = null
      play.sit(freshTable(table.value.color, table.value.clock))
    },
    timeexpired(data, host) {
      const { player } = fields(data)
      // A result that already stands isn't changed by a clock that runs out later.
      if (!isWhole(player, 0, 1) || resultOf(table.value)) return
      const hostSide = sideOf(host)
      // Player 0 is the sender and 1 the other one: from a black host, 1 means that white is late.
      table.value = { ...table.value, late: player === 0 ? hostSide : otherSide(hostSide) }
    },
    'synchronize-clock'(data, host) {
      const { clockTime, opponentClockTime } = fields(data)
      // The host's own times come back as well and would set her clocks back.
      if (isMe(host) || !isWhole(clockTime, 0, 600) || !isWhole(opponentClockTime, 0, 600)) return
      play.setTimes(sideOf(host) === 0 ? [clockTime, opponentClockTime] : [opponentClockTime, clockTime])
    },
    exit: (data) => data === session.me?.networkId && sendThirdHome(),
  }

  const sideOf = (user: Peer): Side => (isMe(user) ? table.value.color : otherSide(table.value.color))

  function onMessage({ user, content }: Message) {
    const { action, data } = fields(content)
    if (action === 'update') return takeMove(user, data)
    // Moves are dealt with before this, since the friend who isn't the eldest sends them too.
    if (user.networkId !== session.eldest || typeof action !== 'string') return
    // Own keys only: a name such as `toString` would otherwise find a function that is no order.
    if (Object.hasOwn(orders, action)) orders[action]!(data, user)
  }

  function takeMove(user: Peer, data: unknown) {
    if (!opponent.value || !(isMe(user) || user.networkId === opponent.value.networkId)) return
    // Her move has come back, so it needn't be kept apart any longer, even if it isn't taken
    // below.
    if (isMe(user)) sent.value = null
    const { game } = table.value
    if (game.position.side !== sideOf(user) || resultOf(table.value)) return
    const next = readState(fields(data).state)
    // The whole game is sent, but it counts only if it is the one on this table with one move
    // more.
    if (next && goesOn(next, game)) table.value = { ...table.value, game: next }
  }

  play.join({
    // Getters, so that `play` sees the session as it is when it asks, not as it was on joining.
    get shared() {
      return session.shared
    },
    get host() {
      return session.host
    },
    move(move) {
      const { game, color } = table.value
      // The table itself isn't changed here; that happens in `takeMove` when the message returns.
      const next = { ...table.value, game: played(game, move)! }
      const result = resultOf(next)
      const { side } = next.game.position
      // The result is told from the receiver's side: a mate is 'won' for the mover and goes out as
      // `game_lost`.
      send('update', {
        chessColor: color,
        state: toState(next.game),
        game_won: false,
        game_lost: result === 'won',
        game_draw: result === 'draw',
        game_check: result === null && isInCheck(next.game.position, side),
      })
    },
    begin,
    arrange,
    tellTimes() {
      const { color } = table.value
      // Own time first: black with the times [40, 25] sends 25 and 40, and the receiver turns them
      // round to [40, 25] again.
      const [clockTime, opponentClockTime] = [play.times.value[color], play.times.value[otherSide(color)]]
      send('synchronize-clock', { clockTime, opponentClockTime })
    },
    timeUp: (side) => send('timeexpired', { player: side === table.value.color ? 0 : 1 }),
  })
}
