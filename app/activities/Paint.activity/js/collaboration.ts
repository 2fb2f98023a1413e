import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { stayWhile } from 'vorla-web/datastore'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { commonPicture, type CommonPicture, type Deed } from './commonpicture'
import { packed, request, unpacked, type Content } from './messages'
import type { PaintApp } from './paintApp'
import type { Snapshot } from './snapshot'
import { stampImage } from './stamps'
import { imageOf, type Box } from './surface'

interface Message {
  user: Peer
  content: unknown
  arrivals: Stroke['arrivals']
}

/** Something that was drawn, as it travels and as it is drawn again. */
interface Stroke extends Deed {
  content: Content
  /** For newcomers: how many had come by then. Who comes later waits for her own. */
  arrivals?: number
}

/** Lets several children draw on one board: what one of them does is done again on all the others. */
export function shareActivity(app: PaintApp, palette: PresencePalette): void {
  const { surface, underWay } = app
  /** Null while she draws alone. */
  let common: CommonPicture<Stroke> | null = null
  /** What she has drawn before she could reach those whom she joins; null when she joins nobody. */
  let early: Stroke[] | null = app.isHost ? null : []
  // Pictures take a moment to decode; what comes after them waits, so that everybody sees the same.
  let lastStep = Promise.resolve()
  /** Who is new has asked for the picture. One is on its way at a time, for all of a class: with a photo it is long. */
  let isAsked = false
  let isGiving = false

  const session = shareSession<Message>({
    bundleId: 'org.brenmoor.PaintActivity',
    palette,
    ownMessages: true,
    onShared(host) {
      surface.isShared = true
      isGiving = false
      app.displayUndoRedoButtons()
      common = commonPicture(surface, { send: sendAgain, sendMend }, !host)
      if (!host) askForPicture()
      early?.forEach(send)
      early = null
    },
    onAlone: () => (early = null),
    onMessage({ user, content }, isOwn) {
      const known = isOwn ? null : unpacked(content)
      if (!isOwn && !known) return
      const { arrivals } = session
      lastStep = lastStep
        .then(() => (known ? onDataReceived(known, user, arrivals) : comeBack(content as Content, arrivals)))
        .catch((error) => console.log('This can’t be drawn:', error))
    },
    onUser(change) {
      if (change.move < 0) underWay.delete(change.user.networkId)
      if (common?.isNew && change.move < 0) askForPicture() // the one who was asked may be gone
      announce(change, { height: 30 })
    },
    onClosed() {
      console.log('Connection closed')
      common = null
    },
  })

  app.sendMessage = (content, draw = () => {}) => send({ content, draw, isWhole: isWhole(content) })

  function send(stroke: Stroke) {
    if (!common) return void early?.push(stroke)
    if (common.isNew && stroke.isWhole) return // hers isn't the picture of the others yet
    common.add(stroke)
    session.send({ content: packed(stroke.content), arrivals: stroke.arrivals })
  }

  function sendAgain(strokes: Stroke[]) {
    strokes.forEach(send)
    app.saveCanvas()
  }

  function sendMend(before: Snapshot, after: Snapshot) {
    const { width, height } = surface
    const data = { src: surface.changes(before, after), left: 0, top: 0, width, height, isMend: true }
    const draw = () => surface.repeat(before, after)
    send({ content: { action: 'drawImage', data }, draw, isWhole: false, isMend: true })
  }

  // What others have drawn meanwhile may be in no picture but hers.
  stayWhile(() => !!common?.isWaiting)

  /** The one who has been there longest holds the picture. */
  function askForPicture() {
    const holder = session.host ? null : session.eldest
    if (holder) app.sendMessage({ action: `${request}${holder}` })
    else common!.enter()
  }

  function comeBack({ action }: Content, arrivals: number) {
    const isGiven = action === 'entranceToDataURL'
    if (isGiven) isGiving = false
    common?.comeBack()
    if (isGiven) givePicture(arrivals)
  }

  function givePicture(arrivals: number) {
    if (isGiving || !isAsked) return
    isAsked = false
    isGiving = true
    common?.show()
    const picture: Content = { action: 'entranceToDataURL', data: app.picture() }
    send({ content: picture, draw() {}, isWhole: false, arrivals })
  }

  async function onDataReceived(content: Content, { networkId }: Peer, arrivals: number) {
    const { action } = content
    if (action === 'saveCanvas') {
      underWay.delete(networkId)
      if (app.isHost) app.recordPicture()
    }
    if (action === `${request}${session.me?.networkId}`) {
      isAsked = true
      givePicture(arrivals)
    }
    const isEntrance = action === 'entranceToDataURL'
    if (isEntrance && !common?.isNew) return

    const draw = await drawingOf(content)
    if (!draw) return
    if (isEntrance) common?.enter(draw)
    else common?.take({ content, draw, isWhole: isWhole(content), isMend: isMend(content) })
    if (isEntrance || isWhole(content)) app.recordPicture()
    else if (app.isHost) {
      const strokes = underWay.get(networkId) ?? []
      strokes.push(draw)
      underWay.set(networkId, strokes)
    }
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

const isWhole = ({ action }: Content) => action === 'toDataURL' || action === 'clearCanvas'
const isMend = (content: Content) => content.action === 'drawImage' && content.data.isMend === true
