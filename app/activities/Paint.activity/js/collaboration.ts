import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { packed, request, unpacked, type Content, type Picture } from './messages'
import type { PaintApp } from './paintApp'
import { stampImage } from './stamps'
import { imageOf, type Box } from './surface'

interface Message {
  user: Peer
  content: unknown
}

/** Lets several children draw on one board: what one of them does is done again on all the others. */
export function shareActivity(app: PaintApp, palette: PresencePalette): void {
  // Pictures take a moment to decode; what comes after them waits, so that everybody sees the same.
  let lastStep = Promise.resolve()
  /** What was drawn since the picture was asked for: it may not be in there yet. */
  let sinceRequest: Content[] | null = null

  const session = shareSession<Message>({
    bundleId: 'org.brenmoor.PaintActivity',
    palette,
    onShared(host) {
      app.isShared = true
      app.displayUndoRedoButtons()
      if (!host) askForPicture()
    },
    onMessage({ content }) {
      const known = unpacked(content)
      if (!known) return
      lastStep = lastStep
        .then(() => onDataReceived(known))
        .catch((error) => console.log('This can’t be drawn:', error))
    },
    onUser(change) {
      if (sinceRequest && change.move < 0) askForPicture() // the one who was asked may be gone
      announce(change, { height: 30 })
    },
    onClosed: () => console.log('Connection closed'),
  })

  app.sendMessage = (content) => {
    if (!app.isShared) return
    if (changesPicture(content)) sinceRequest?.push(content)
    session.send({ content: packed(content) })
  }

  /** The one who has been there longest holds the picture. */
  function askForPicture() {
    const holder = session.eldest
    if (!holder || session.host) return
    sinceRequest = []
    app.sendMessage({ action: `${request}${holder}` })
  }

  async function onDataReceived(content: Content) {
    if (changesPicture(content)) {
      sinceRequest?.push(content)
      return draw(content)
    }
    if (content.action === 'saveCanvas' && app.isHost) app.recordPicture()
    if (content.action === `${request}${session.me?.networkId}`)
      app.sendMessage({ action: 'entranceToDataURL', data: app.picture() })
    if (content.action === 'entranceToDataURL' && sinceRequest) {
      const drawn = sinceRequest
      sinceRequest = null
      await showPicture((content as { data: Picture }).data)
      for (const again of drawn) await draw(again)
    }
  }

  async function draw(content: Content) {
    const { surface } = app
    switch (content.action) {
      case 'path':
        surface.reach(content.data.to.x, content.data.to.y)
        return surface.line(content.data)
      case 'text':
        await document.fonts.load(content.data.font)
        return surface.text(content.data)
      case 'drawImage':
        return show(await imageOf(content.data.src), content.data)
      case 'drawStamp':
        return show(await stampImage(content.data, content.data.color), content.data)
      case 'toDataURL':
        return showPicture(content.data)
      case 'clearCanvas':
        surface.clear()
        return app.recordPicture()
    }
  }

  function show(image: HTMLImageElement, box: Box) {
    app.surface.reach(box.left + box.width, box.top + box.height)
    app.surface.picture(image, box)
  }

  async function showPicture({ src, width, height }: Picture) {
    app.surface.replace(await imageOf(src), { left: 0, top: 0, width, height }, 'white')
    app.recordPicture()
    app.modes[app.mode].redraw?.()
  }
}

const changesPicture = ({ action }: Content) =>
  ['path', 'text', 'drawImage', 'drawStamp', 'toDataURL', 'clearCanvas'].includes(action)
