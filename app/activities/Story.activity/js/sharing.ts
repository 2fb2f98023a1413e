import type Delta from 'quill-delta'
import type { Ref } from 'vue'
import { createUUID, stayWhile } from 'vorla-web/datastore'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { L10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import type { Peer } from 'vorla-web/peer'
import type { UserChange } from 'vorla-web/presence'
import { betweenWords, friendsCursors } from 'vorla-web/richtext/cursors'
import type { Editor } from 'vorla-web/richtext/editor'
import { endOf, notIn, SharedText, type Beginning, type SentChange } from 'vorla-web/richtext/sharedtext'
import type { useDesk } from './desk'
import { packedPlayers, packedStory, packedTyping, unpacked, type Content } from './messages'

interface Message {
  user: Peer
  content: unknown
}

/** What sharing needs of the page. */
type Desk = Pick<ReturnType<typeof useDesk>, 'story' | 'page' | 'gridImage' | 'begin' | 'open' | 'update'> & {
  editor: Editor
  /** Whether others are there, or about to be. */
  isShared: Ref<boolean>
}

/** Lets several children tell one story, each of them on the page that she likes. */
export function shareStory(button: HTMLElement, l10n: L10n, desk: Desk) {
  const cursors = friendsCursors(desk.editor)
  const queue = betweenWords(desk.editor)
  /** One for each page; null until the story is shared, or until the one who joins has got it. */
  let texts: SharedText[] | null = null
  /** What the others wrote before this child got the story. */
  let early: { page: number; change: SentChange }[] = []
  /** Who has been there longest comes first. */
  let players: Peer[] = []

  const session = shareSession<Message>({
    bundleId: 'org.kestwold.Story',
    palette: new PresencePalette(button, button.title),
    compressed: true,
    ownMessages: true,
    onShared(host) {
      desk.isShared.value = true
      if (!host) return
      players = [session.me!]
      const story = desk.story.value
      if (story) begin(story.texts.map((text) => ({ text, recent: [] })))
    },
    onAlone: goOnAlone,
    onMessage({ user, content }) {
      const known = unpacked(content)
      if (known) queue.wait(() => receive(user, known))
    },
    onUser,
    onClosed: goOnAlone,
  })

  stayWhile(() => session.shared && !!texts?.some(({ isWaiting }) => isWaiting))

  const send = (content: object) => session.send({ content })

  function begin(beginnings: Beginning[]) {
    texts = beginnings.map((beginning, page) => {
      const sendOff = (change: SentChange) =>
        send(packedTyping(desk.story.value!, page, change, desk.editor.getSelection()))
      return new SharedText(beginning, sendOff, createUUID)
    })
  }

  function goOnAlone() {
    queue.goOn()
    desk.isShared.value = false
    texts = null
    players = []
    cursors.clear()
    if (!desk.story.value) void desk.begin(9)
  }

  function receive(user: Peer, content: Content) {
    if (content.action === 'typing') {
      const { page, change } = content
      if (texts) takeIn(user, page, change)
      else early.push({ page, change })
    } else if (user.networkId === session.eldest && !isMe(user)) {
      players = content.players
      if (content.action === 'init' && !texts) join(content)
    }
  }

  function takeIn(user: Peer | null, page: number, change: SentChange) {
    const text = texts?.[page]
    const due = text?.receive(change)
    if (!due) return
    desk.update(page, due, text!)
    if (user && page === desk.page.value) cursors.move(user, { index: endOf(due), length: 0 })
  }

  function join({ story, texts: beginnings }: Extract<Content, { action: 'init' }>) {
    begin(beginnings)
    desk.open(story)
    for (const [page, beginning] of beginnings.entries()) {
      const here = early.filter((change) => change.page === page).map(({ change }) => change)
      for (const change of notIn(beginning, here)) takeIn(null, page, change)
    }
    early = []
  }

  function onUser(change: UserChange) {
    const { user, move } = change
    queue.goOn() // who comes gets all that was written before
    const [host, next] = players
    players = players.filter(({ networkId }) => networkId !== user.networkId)
    if (move === 1) {
      players.push(user)
      cursors.add(user)
    } else {
      cursors.remove(user)
      if (next && host!.networkId === user.networkId) notice(l10n.get('NewHost', { user: next.name }))
    }
    announce(change)
    if (session.host) void giveStory()
  }

  async function giveStory() {
    // The one who had the story may have left before this child got it.
    if (!desk.story.value) await desk.begin(9)
    const story = desk.story.value
    if (!story || !session.host) return
    if (!texts) begin(story.texts.map((text) => ({ text, recent: [] })))
    session.welcome(() => {
      const beginnings = texts!.map(({ beginning }) => beginning)
      return { content: packedStory(desk.story.value!, desk.gridImage(), beginnings, players) }
    })
    send(packedPlayers(players))
  }

  const isMe = ({ networkId }: Peer) => networkId === session.me?.networkId

  return {
    /** This child has changed a text. */
    write: (page: number, change: Delta) => texts?.[page]?.write(change),
    /** Another text is in the editor: the others are elsewhere until they write there. */
    turn() {
      cursors.clear()
      for (const player of players) if (!isMe(player)) cursors.add(player)
    },
  }
}
