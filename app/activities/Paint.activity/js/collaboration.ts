import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { stayWhile } from 'vorla-web/datastore'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { packed, request, unpacked, type Content } from './messages'
import type { PaintApp } from './paintApp'
import { stampImage } from './stamps'
import { imageOf, type Box } from './surface'

interface Message {
  user: Peer
  content: unknown
}

/** Something that was drawn, as it travels and as it is drawn again. */
interface Deed {
  content: Content
  draw(): void
}

/**
 * Lets several children draw on one board: what one of them does is done again on all the others. Everybody gets
 * all of it in one order, her own deeds too. A whole picture may leave before its sender has seen what comes before
 * it in that order; so she sends that once more, and no stroke is lost.
 */
export function shareActivity(app: PaintApp, palette: PresencePalette): void {
  const { surface, underWay } = app
  // Pictures take a moment to decode; what comes after them waits, so that everybody sees the same.
  let lastStep = Promise.resolve()
  /** What was drawn since the picture was asked for: it may not be in there yet. */
  let sinceRequest: Deed[] | null = null
  /** Own messages that haven't come back: they lie on top of all that comes before them. */
  let waiting: Deed[] = []
  /** What the others have drawn while a picture of this child was on its way. */
  let missed: Deed[] = []

  const session = shareSession<Message>({
    bundleId: 'org.brenmoor.PaintActivity',
    palette,
    ownMessages: true,
    onShared(host) {
      surface.isShared = true
      app.displayUndoRedoButtons()
      if (!host) askForPicture()
    },
    onMessage({ user, content }) {
      const isOwn = user.networkId === session.me?.networkId
      const known = isOwn ? null : unpacked(content)
      if (!isOwn && !known) return
      lastStep = lastStep
        .then(() => (known ? onDataReceived(known, user) : comeBack()))
        .catch((error) => console.log('This can’t be drawn:', error))
    },
    onUser(change) {
      if (change.move < 0) underWay.delete(change.user.networkId)
      if (sinceRequest && change.move < 0) askForPicture() // the one who was asked may be gone
      announce(change, { height: 30 })
    },
    onClosed() {
      console.log('Connection closed')
      sinceRequest = null
      waiting = missed = []
    },
  })

  app.sendMessage = (content, draw = () => {}) => {
    if (!session.shared) return
    if (sinceRequest && isWhole({ content })) return // hers isn't the picture of the others yet
    waiting.push({ content, draw })
    session.send({ content: packed(content) })
  }

  // What others have drawn meanwhile may be in no picture but hers.
  stayWhile(() => session.shared && waiting.length > 0)

  /** The one who has been there longest holds the picture. */
  function askForPicture() {
    const holder = session.host ? null : session.eldest
    if (!holder) return void (sinceRequest = null)
    sinceRequest ??= []
    app.sendMessage({ action: `${request}${holder}` })
  }

  async function onDataReceived(content: Content, { networkId }: Peer) {
    const { action } = content
    if (action === 'saveCanvas') {
      underWay.delete(networkId)
      if (app.isHost) app.recordPicture()
    }
    if (action === `${request}${session.me?.networkId}`)
      app.sendMessage({ action: 'entranceToDataURL', data: app.picture() })
    if (action === 'entranceToDataURL' && !sinceRequest) return
    const draw = await drawingOf(content)
    if (draw) take({ content, draw }, networkId)
  }

  function take(deed: Deed, from: string) {
    deed.draw()
    if (deed.content.action === 'entranceToDataURL') {
      for (const { draw } of sinceRequest ?? []) draw()
      sinceRequest = null
    } else {
      sinceRequest?.push(deed)
      if (waiting.some(isWhole)) missed.push(deed)
      if (!isWhole(deed)) return void underWay.set(from, [...(underWay.get(from) ?? []), deed.draw])
    }
    for (const { draw } of waiting) draw()
    app.recordPicture()
  }

  function comeBack() {
    const deed = waiting.shift()
    if (!deed) return
    sinceRequest?.push(deed)
    if (!isWhole(deed)) return
    const due = missed
    missed = []
    // Of two pictures at the same moment, the second one gets what the first one has changed.
    if (due.some(isWhole)) app.sendPicture(deed.draw)
    for (const other of due) if (!isWhole(other)) app.sendMessage(other.content, other.draw)
  }

  /** Loads what it needs; null for what draws nothing. */
  async function drawingOf(content: Content): Promise<(() => void) | null> {
    const picture = (image: HTMLImageElement, box: Box) => () => surface.picture(image, box)
    switch (content.action) {
      case 'path':
        return () => surface.line(content.data)
      case 'text':
        await document.fonts.load(content.data.font)
        return () => surface.text(content.data)
      case 'drawImage':
        return picture(await imageOf(content.data.src), content.data)
      case 'drawStamp':
        return picture(await stampImage(content.data, content.data.color), content.data)
      case 'toDataURL':
      case 'entranceToDataURL': {
        const { src, width, height } = content.data
        const image = await imageOf(src)
        return () => surface.replace(image, { left: 0, top: 0, width, height })
      }
      case 'clearCanvas':
        return () => surface.clear()
      default:
        return null
    }
  }
}

const isWhole = ({ content: { action } }: Pick<Deed, 'content'>) =>
  action === 'toDataURL' || action === 'clearCanvas'
