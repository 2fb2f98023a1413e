import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { isList, isText } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { L10n } from 'vorla-web/l10n'
import type { Peer } from 'vorla-web/peer'
import { readStage, type Game, type Stage } from './game'
import { winningTime } from './level'
import { isSameMaze, readMaze, type Maze } from './maze'

const most = 1000
const isId = (id: unknown): id is string => isText(id, 200)

interface Message {
  user: Peer
  action: 'connect' | 'start' | 'ended'
  SizeOfGame: unknown
  /** The maze. */
  content: unknown
  oponentCount: number
  /** Network ids of who has reached the goal of this maze. */
  finished: unknown
  /** Only for who has just come: there may be a newer maze already. */
  isWelcome?: boolean
}

/**
 * Everybody runs through the same maze, and the next one comes when all have reached the goal. A new maze counts
 * when it comes back: so of two at the same moment, everybody gets the same.
 */
export function shareGame(game: Game, palette: PresencePalette, waiting: HTMLElement, l10n: L10n): void {
  /** The maze that each child has run through last: a newcomer may hear of it before she has that maze. */
  const reached = new Map<string, Maze>()
  let members: Peer[] = []
  let nextLevel: ReturnType<typeof setTimeout> | undefined
  /** Whether she still waits for the maze of the others. */
  let isNew = false

  const session = shareSession<Message>({
    bundleId: 'org.kestwold.RuroDavActivity',
    palette,
    ownMessages: true,
    onShared(host) {
      console.log(host ? 'Activity shared' : 'Shared instance')
      if (host) session.send({ action: 'connect' })
      isNew = !host
      game.onNew = (stage) => {
        if (!game.stage) game.show(stage)
        session.send(startOf(stage))
      }
      game.onWon = () => session.send({ action: 'ended', content: game.stage!.maze })
      game.onOver = () => {}
      if (game.isWon) game.onWon()
      count()
    },
    onAlone: () => game.stage ?? game.restart(),
    onMessage(message) {
      const { user, action, content } = message
      if (action === 'start') return begin(message)
      const maze = readMaze(content) ?? game.stage?.maze
      if (action !== 'ended' || !maze) return
      reached.set(user.networkId, maze)
      if (!isThisMaze(maze)) return
      const text = l10n.get('PlayerEndLevel', { user: user.name })
      if (!isMe(user)) announce({ user, move: 0 }, { text, height: 30 })
      look()
    },
    onUser(change) {
      announce(change, { height: 30 })
      console.log(`User ${change.user.name} ${change.move === 1 ? 'join' : 'leave'}`)
      count()
      if (!session.host) return
      if (game.stage) session.welcome({ ...startOf(game.stage), isWelcome: true })
      else game.restart() // the host before has left without giving her the maze
    },
    onClosed() {
      game.onNew = (stage) => game.show(stage)
      game.onWon = () => {}
      game.onOver = () => game.next()
      waiting.textContent = ''
      clearTimeout(nextLevel)
      if (game.isWon || !game.stage) game.next()
    },
  })

  const isMe = ({ networkId }: Peer) => networkId === session.me?.networkId

  const hasFinished = ({ networkId }: Peer) => {
    const maze = reached.get(networkId)
    return !!maze && isThisMaze(maze)
  }

  const isThisMaze = (maze: Maze) => !!game.stage && isSameMaze(maze, game.stage.maze)

  const startOf = ({ maze, gameSize }: Stage): Partial<Message> => ({
    action: 'start',
    SizeOfGame: gameSize,
    content: maze,
    oponentCount: members.length,
    finished: [...reached.keys()].filter((id) => isSameMaze(reached.get(id)!, maze)),
  })

  function begin({ content, SizeOfGame, finished, isWelcome }: Message) {
    const stage = readStage(content, SizeOfGame)
    if (!stage || (isWelcome && !isNew)) return
    isNew = false
    if (isThisMaze(stage.maze)) return // who is on her way already stays there
    if (isList(finished, most, isId)) for (const id of finished) reached.set(id, stage.maze)
    game.show(stage)
    look()
  }

  function count() {
    session.members((now) => {
      members = now
      look()
    })
  }

  /** Who is still running? The host begins the next level when nobody is, and the last winner has been seen. */
  function look() {
    const running = members.filter((one) => !hasFinished(one)).length
    const waits = running > 0 && members.some((one) => isMe(one) && hasFinished(one))
    const text = running > 1 ? 'PlayersWaitMany' : 'PlayersWaitOne'
    waiting.textContent = waits ? l10n.get(text, { count: running }) : ''
    clearTimeout(nextLevel)
    if (session.host && members.length > 0 && running === 0)
      nextLevel = setTimeout(() => game.next(), winningTime)
  }
}
