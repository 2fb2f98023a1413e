import type QuillCursors from 'quill-cursors'
import type Delta from 'quill-delta'
import type { Peer } from '../peer'
import type { Editor } from './editor'
import type { Range } from './messages'
import type { SharedText } from './sharedtext'

/** How long a name stands above the place where she has just been. */
const nameStays = 2500

/** A pause in a word that she is putting together. */
const thinkingTime = 3000

/** A class that writes together: so many steps don't wait any longer. */
const mostWaiting = 50

/**
 * Tablets, and keyboards for Japanese, put words together from several presses. The editor knows such a word only
 * when it is done, and a change in its line would end it half-way: what the others do waits for it, or for a pause.
 */
export function betweenWords(editor: Editor) {
  const steps: (() => void)[] = []
  let timer: ReturnType<typeof setTimeout> | undefined

  /** Does at once what has waited. */
  function goOn() {
    clearTimeout(timer)
    timer = undefined
    while (steps.length > 0) {
      editor.scroll.batchEnd() // takes in what there is of the word
      steps.shift()!()
    }
  }

  for (const event of ['compositionstart', 'compositionupdate', 'compositionend']) {
    editor.root.addEventListener(event, () => {
      clearTimeout(timer)
      timer = setTimeout(goOn, event === 'compositionend' ? 0 : thinkingTime)
    })
  }
  window.addEventListener('activityStop', goOn) // her page stays until the others have her last word
  return {
    goOn,
    wait(step: () => void) {
      steps.push(step)
      if (!timer || steps.length > mostWaiting) goOn()
    },
  }
}

/** Where the others are in a text: a line in their colour, and their name for a while. */
export interface Cursors {
  add(user: Peer): void
  move(user: Peer, range: Range): void
  remove(user: Peer): void
  clear(): void
  rangeOf(user: Peer): Range | null
}

/** Puts in what another child has written, without taking this one's cursor out of what she writes. */
export function takeIn(editor: Editor, change: Delta, text: SharedText): void {
  const range = editor.getSelection()
  editor.updateContents(change, 'api')
  if (range?.length === 0) editor.setSelection(text.cursorAfter(change, range.index), 0, 'silent')
}

export function friendsCursors(editor: Editor): Cursors {
  const cursors = editor.getModule('cursors') as QuillCursors
  const fading = new Map<string, ReturnType<typeof setTimeout>>()
  const idOf = ({ networkId }: Peer) => `user ${networkId}`

  function showName(id: string) {
    clearTimeout(fading.get(id))
    cursors.toggleFlag(id, true)
    fading.set(
      id,
      setTimeout(() => cursors.toggleFlag(id, false), nameStays),
    )
  }

  return {
    add: (user) => void cursors.createCursor(idOf(user), user.name, user.colorvalue.stroke),
    move(user, range) {
      cursors.moveCursor(idOf(user), range)
      showName(idOf(user))
    },
    remove: (user) => cursors.removeCursor(idOf(user)),
    clear: () => cursors.clearCursors(),
    rangeOf: (user) => cursors.cursors().find(({ id }) => id === idOf(user))?.range ?? null,
  }
}
