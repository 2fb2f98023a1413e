import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { shareSession } from 'vorla-web/kit/session'
import { mostStickmen } from './checks'
import { givenTo, isOwnedBy } from './ids'
import * as messages from './messages'
import type { Message } from './messages'
import type { Movement } from './posing'
import { stickmanIn, withoutStickman, withStickmen, type Scene, type Stickman } from './scene'
import type { Stage } from './stage'

/** In milliseconds: pauses between two messages while a figure is held, and before a scene goes to newcomers. */
const betweenMovements = 50
const betweenUpdates = 500
const beforeScene = 500

/** When more children are there, each tells less often: each page hears as much as from so many, and keeps up. */
const few = 5

/** For figures of the others; a child can always add one of her own. */
const roomIn = ({ stickmen }: Scene) => Math.max(0, mostStickmen - stickmen.length)

/**
 * Several children on one canvas, each with figures of her own. What changes in hers goes to the others, however it
 * came about; what comes from them changes only theirs.
 *
 * `onScene` is called when the first scene has come; `onAlone` when there is nobody to send one.
 */
export function shareStage(
  stage: Stage,
  palette: PresencePalette,
  { onScene, onAlone }: { onScene(): void; onAlone(): void },
): void {
  /** Removed here or elsewhere: an older scene on its way must not bring them back. */
  const gone = new Set<string>()
  /** What is new of figures that this page doesn't know yet: the scene that will bring them may be older. */
  const ahead = new Map<string, Pick<Stickman, 'frames' | 'current'>>()
  /** The figure that is held, until its final position is told. */
  let held: string | null = null
  let lastMovement = 0
  let lastUpdate = 0

  const session = shareSession<Message>({
    bundleId: 'org.kestwold.Stickman',
    palette,
    onShared(host) {
      stage.networkId = () => (session.shared ? (session.me?.networkId ?? null) : null)
      if (host) takeAll()
      else stage.scene.stickmen.forEach((stickman) => session.send(messages.newStickman(stickman)))
      setTimeout(sendScene, beforeScene)
    },
    onAlone,
    onMessage: receive,
    // Also when somebody leaves: it may be the one whose scene a newcomer is waiting for.
    onUser: () => setTimeout(sendScene, beforeScene),
    onClosed: beginAlone,
  })

  /** Whatever she has on the canvas when she shares it is hers. */
  function takeAll() {
    const { stickmen, selected } = stage.scene
    const mine = givenTo(session.me!.networkId, stickmen, Date.now())
    const place = stickmen.findIndex(({ id }) => id === selected)
    stage.change({ stickmen: mine, selected: mine[place]?.id ?? null })
  }

  function beginAlone() {
    if (stage.scene.stickmen.length === 0) onAlone()
  }

  function sendScene() {
    if (!session.host) return
    beginAlone()
    session.welcome(() => messages.allStickmen(stage.scene.stickmen.slice(0, mostStickmen)))
  }

  stage.follow((scene, before, movement) => {
    if (!session.shared || scene === before) return tellFinal(movement)
    for (const stickman of before.stickmen) {
      if (stickmanIn(scene, stickman.id) || !stage.isMine(stickman)) continue
      gone.add(stickman.id)
      session.send(messages.removal(stickman.id))
    }
    for (const stickman of scene.stickmen) {
      if (!stage.isMine(stickman)) continue
      const old = stickmanIn(before, stickman.id)
      if (!old) session.send(messages.newStickman(stickman))
      else if (old.frames === stickman.frames) continue
      else if (movement) tellMovement(movement, stickman)
      else session.send(messages.finalPosition(stickman))
    }
  })

  function tellMovement(movement: Movement, stickman: Stickman) {
    const now = performance.now()
    const share = Math.max(1, session.present.length / few)
    held = stickman.id
    if (now - lastMovement >= betweenMovements * share) {
      lastMovement = now
      session.send(messages.movement(movement, stickman))
    }
    if (session.host && now - lastUpdate >= betweenUpdates * share) {
      lastUpdate = now
      session.send(messages.update(stickman))
    }
  }

  function tellFinal(movement: Movement | null) {
    const stickman = stickmanIn(stage.scene, held)
    if (movement || !stickman) return
    held = null
    session.send(messages.finalPosition(stickman))
  }

  function receive(message: Message) {
    const news = messages.read(message)
    const sender = message.user.networkId
    if (news?.kind === 'scene') return sender === session.eldest && receiveScene(news.stickmen)
    const id = news?.kind === 'new' ? news.stickman.id : news?.id
    if (!news || !id || !isOwnedBy(id, sender) || gone.has(id)) return
    const { scene } = stage
    const known = stickmanIn(scene, id)
    const change = (stickman: Stickman) => stage.change(withStickmen(scene, [stickman]))
    if (news.kind === 'new') return (known || roomIn(scene) > 0) && change(news.stickman)
    if (news.kind === 'gone') {
      gone.add(id)
      return stage.change(withoutStickman(scene, id))
    }
    if (news.kind === 'held') return known && change({ ...known, held: news.pose })
    const { frames, current } = news
    if (known) change({ ...known, frames, current, held: undefined })
    else ahead.set(id, { frames, current })
  }

  /** Only what is missing: of all other figures, this page has heard as much as the eldest, or more. */
  function receiveScene(stickmen: readonly Stickman[]) {
    const { scene } = stage
    const missing = stickmen
      .filter(({ id }) => !gone.has(id) && !stickmanIn(scene, id))
      .slice(0, roomIn(scene))
      .map((stickman) => ({ ...stickman, ...ahead.get(stickman.id) }))
    if (missing.length === 0) return
    stage.change(withStickmen(scene, missing))
    if (scene.stickmen.length === 0) onScene()
  }
}
