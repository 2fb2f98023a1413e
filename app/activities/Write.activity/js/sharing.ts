import Delta from 'quill-delta'
import { createUUID, stayWhile } from 'vorla-web/datastore'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import type { UserChange } from 'vorla-web/presence'
import { betweenWords, friendsCursors, takeIn } from 'vorla-web/richtext/cursors'
import { insertAtCursor, type Editor } from 'vorla-web/richtext/editor'
import type { Cursor } from 'vorla-web/richtext/messages'
import { notIn, SharedText, type Beginning, type SentChange } from 'vorla-web/richtext/sharedtext'
import { packed, unpacked, type Content } from './messages'

interface Message {
  user: Peer
  content: unknown
}

/**
 * The editor tells where her cursor is after each letter that anybody writes. If all told it on at once, a class of 25
 * would send 25 messages for each letter.
 */
const gathering = 1000

/** Lets several children write in one document, and see where the others are. */
export function shareDocument(editor: Editor): void {
  const invoker = document.getElementById('network-button')!
  const cursors = friendsCursors(editor)
  const queue = betweenWords(editor)
  /** Null until the document is shared, or until the one who joins has got it. */
  let text: SharedText | null = null
  /** What the others wrote before this child got the document. */
  let early: SentChange[] = []
  let users: Peer[] = []
  let placeDue: ReturnType<typeof setTimeout> | undefined

  const session = shareSession<Message>({
    bundleId: 'org.kestwold.Write',
    palette: new PresencePalette(invoker, invoker.title),
    ownChanges: true,
    ownMessages: true,
    onShared(host) {
      if (host) begin({ text: editor.getContents(), recent: [] })
      else showHistory(false)
    },
    onMessage({ user, content }) {
      const known = unpacked(content)
      if (known) queue.wait(() => receive(user, known))
    },
    onUser,
    onClosed() {
      queue.goOn()
      cursors.clear()
      showHistory(true)
    },
  })

  stayWhile(() => session.shared && !!text?.isWaiting)

  const send = (content: Content) => session.send({ content: packed(content) })

  function begin(beginning: Beginning) {
    const sendOff = (change: SentChange) => send({ action: 'typing', change, range: editor.getSelection() })
    text = new SharedText(beginning, sendOff, createUUID)
  }

  editor.on('text-change', (delta, _, source) => {
    if (source === 'user') text?.write(delta)
  })
  editor.on('selection-change', (range, _, source) => {
    if (source === 'user') tellPlace(range)
    else placeDue ??= setTimeout(tellPlace, gathering)
  })

  function tellPlace(range = editor.getSelection()) {
    clearTimeout(placeDue)
    placeDue = undefined
    if (range && session.shared) send({ action: 'selection', range })
  }

  function receive(user: Peer, content: Content) {
    if (content.action === 'typing') {
      if (text) takeOver(text, content.change)
      else early.push(content.change)
    } else if (isMe(user)) {
      return
    } else if (content.action === 'selection') {
      // The change that it belongs to comes first.
      setTimeout(() => cursors.move(user, content.range), 5)
    } else if (!text) {
      join(content.beginning, content.cursors)
    }
  }

  function takeOver(text: SharedText, change: SentChange) {
    const due = text.receive(change)
    if (due) takeIn(editor, due, text)
  }

  function join(beginning: Beginning, others: Cursor[]) {
    const quick = editor.getContents() // she may have written before the document came
    begin(beginning)
    editor.setContents(beginning.text.concat(new Delta().insert('\n')), 'api')
    editor.history.clear()
    for (const change of notIn(beginning, early)) takeOver(text!, change)
    early = []
    editor.setSelection(editor.getLength(), 0) // the line below is hers to begin with
    if (quick.length() > 1) insertAtCursor(editor, quick.slice(0, quick.length() - 1))
    for (const { user, range } of others) {
      if (isMe(user)) continue
      cursors.add(user)
      if (range) cursors.move(user, range)
    }
  }

  function onUser(change: UserChange) {
    const { user, move } = change
    queue.goOn() // who comes gets all that was written before
    if (session.host) {
      if (!text) begin({ text: editor.getContents(), recent: [] })
      showHistory(true)
      session.welcome(() => {
        const all = users.map((user) => ({ user, range: rangeOf(user) }))
        return { content: packed({ action: 'init', beginning: text!.beginning, cursors: all }) }
      })
    }
    if (move === 1 && !isMe(user)) cursors.add(user)
    if (move === -1) cursors.remove(user)
    announce(change, { height: 30 })
    session.members((members) => (users = members))
  }

  const isMe = ({ networkId }: Peer) => networkId === session.me?.networkId
  const rangeOf = (user: Peer) => (isMe(user) ? editor.getSelection() : cursors.rangeOf(user))
}

/** Who has joined can't take back what the others have written. */
function showHistory(shown: boolean) {
  for (const id of ['edit-undo', 'edit-redo'])
    document.getElementById(id)!.style.display = shown ? '' : 'none'
}
