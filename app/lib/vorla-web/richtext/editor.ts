import BlotFormatter from '@enzedonline/quill-blot-formatter2'
import Quill, { type Range } from 'quill'
import { bubbleFormats } from 'quill/blots/block'
import { FontClass } from 'quill/formats/font'
import ListItem from 'quill/formats/list'
import { SizeStyle } from 'quill/formats/size'
import type { Context } from 'quill/modules/keyboard'
import Delta from 'quill-delta'
import QuillCursors from 'quill-cursors'
import { dataUrlOf } from '../kit/files'
import { withinSize } from '../kit/journal'
import { notice } from '../notice'
import { say } from '../texts'
import { cutToFit, formatNames, readChange } from './changes'
import { fonts } from './lettering'

export type Editor = Quill

/** Corners to pull a picture larger or smaller. */
const corner = {
  width: '28px',
  height: '28px',
  border: '4px solid var(--paper)',
  borderRadius: '50%',
  backgroundColor: 'var(--accent)',
  boxShadow: '0 1px 4px rgb(0 0 0 / 40%)',
  opacity: '1',
  touchAction: 'none',
}

FontClass.whitelist = fonts.map(({ value }) => value)
delete SizeStyle.whitelist // Pasted text brings its own.

/** Its number stands on the side where it begins. */
class ListLine extends ListItem {
  static override register() {} // the list around it is there already

  static override create(value: string) {
    const line = super.create(value)
    line.dir = 'auto'
    return line
  }
}

Quill.register(
  {
    'formats/size': SizeStyle,
    'formats/list': ListLine,
    'modules/cursors': QuillCursors,
    'modules/pictures': BlotFormatter,
  },
  true,
)

/**
 * Rich text to write in; the page takes in `editor.css`. Buttons of the toolbar that have a class like
 * `ql-bold` switch that format.
 */
export function createEditor(element: HTMLElement, toolbar: HTMLElement): Editor {
  const editor = new Quill(element, {
    formats: formatNames,
    modules: {
      toolbar,
      keyboard: { bindings: { continue: { key: 'Enter', shiftKey: null, handler: continueBelow } } },
      // Everybody takes back her own changes only.
      history: { maxStack: 500, userOnly: true },
      cursors: true,
      uploader: { handler: takeInPhotos },
      pictures: {
        align: { allowAligning: false },
        image: {
          allowAltTitleEdit: false,
          registerImageTitleBlot: false,
          allowCompressor: false,
          linkOptions: { allowLinkEdit: false },
        },
        resize: { handleStyle: corner },
        overlay: {
          style: { border: '2px dashed var(--accent)', backgroundColor: 'transparent' },
          sizeInfoStyle: { display: 'none' },
        },
      },
    },
  })
  bindByPlace(editor)
  // The keyboard may still be putting her last word together: it belongs to what is saved now.
  for (const event of ['activityStop', 'beforeunload', 'pagehide', 'visibilitychange'])
    window.addEventListener(event, () => editor.scroll.batchEnd(), true)
  if (/Android/i.test(navigator.userAgent)) writeWithTablets(editor)
  // What is pasted becomes what others take over too. A picture that lies elsewhere would be gone without a
  // network, and tell its owner who reads.
  const { clipboard } = editor
  clipboard.addMatcher('th', ownLine)
  const convert = clipboard.convert.bind(clipboard)
  clipboard.convert = (...pasted) => partFor(editor, readChange(convert(...pasted))!)
  const paste = clipboard.onPaste.bind(clipboard)
  clipboard.onPaste = async (range, { text, html }) => {
    if (!html?.includes('data:image/')) return paste(range, { text, html })
    const smaller = await withSmallPhotos(html)
    paste(editor.getSelection(true), { text, html: smaller })
  }
  return editor
}

/** The editor knows no tables: cells come one below the other, and so do those of the heading. */
function ownLine(_: Node, cell: Delta): Delta {
  const last = cell.ops.at(-1)?.insert
  return last && !String(last).endsWith('\n') ? cell.insert('\n') : cell
}

/** With Caps Lock on, and on an Arabic keyboard, the same key gives another letter. */
function bindByPlace({ keyboard: { bindings } }: Editor) {
  for (const letter of Object.keys(bindings).filter((key) => /^[a-z]$/.test(key))) {
    const key = letter.toUpperCase().charCodeAt(0)
    bindings[key] = bindings[letter]!.map((binding) => ({ ...binding, key }))
  }
}

/** A tablet's keyboard composes every word, and the editor doesn't expect two things that its browser does then. */
function writeWithTablets(editor: Editor) {
  const { root, scroll, selection, composition } = editor

  // What is written over several marked lines gets elements that the editor throws away, with the word in them. So
  // the lines go first.
  root.addEventListener('beforeinput', ({ inputType }) => {
    const isWord = composition.isComposing && inputType === 'insertCompositionText'
    if (!isWord || !String(document.getSelection()).includes('\n')) return
    const marked = editor.getSelection(true)
    scroll.batchEnd()
    editor.deleteText(marked, 'user')
    editor.setSelection(marked.index, 'silent')
    scroll.batchStart()
  })

  // Letters with a new look begin behind a character that nobody sees. The browser counts it, and what follows the
  // word would stand in a wrong place. So the word gets its look when it is done.
  root.parentElement!.addEventListener(
    'compositionstart',
    () => {
      if (!selection.cursor.parent || !document.getSelection()!.isCollapsed) return
      const look = bubbleFormats(selection.cursor)
      const [{ index }, length] = [editor.getSelection(true), editor.getLength()]
      selection.cursor.restore()
      scroll.optimize()
      editor.setSelection(index, 'silent')
      editor.once('composition-end', () => {
        const chosen = Object.fromEntries(lookOfLetters.map((name) => [name, look[name] ?? false]))
        editor.formatText(index, editor.getLength() - length, chosen, 'user')
      })
    },
    true,
  )
}

/** Photos that are dropped or pasted as files. */
async function takeInPhotos(this: { quill: Quill }, range: Range, files: File[]) {
  const { quill } = this
  quill.setSelection(range, 'user')
  const photos = await Promise.all(files.map(async (file) => withinSize(await dataUrlOf(file), {})))
  const { index, length } = quill.getSelection(true)
  quill.deleteText(index, length, 'user')
  insertAtCursor(quill, new Delta(photos.map((image) => ({ insert: { image } }))))
}

async function withSmallPhotos(html: string): Promise<string> {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  const photos = [...body.querySelectorAll<HTMLImageElement>('img[src^="data:image/"]')]
  await Promise.all(photos.map(async (photo) => (photo.src = await withinSize(photo.src, {}))))
  return body.innerHTML
}

function partFor(editor: Editor, content: Delta): Delta {
  const part = cutToFit(content, editor.getContents())
  if (part.length() < content.length()) notice(say('tooLong'))
  return part
}

/** A text as the editor shows it, to be looked at only. */
export function renderText(text: Delta): HTMLElement {
  const editor = new Quill(document.createElement('div'), { formats: formatNames, readOnly: true })
  editor.setContents(text, 'silent')
  return editor.root.cloneNode(true) as HTMLElement // the editor would mend whatever the page does to its own
}

const lookOfLetters = ['color', 'background', 'font', 'size', 'bold', 'italic', 'underline', 'strike']

/** A new line goes on in the same letters: a poem in pink stays pink. */
function continueBelow(this: { quill: Quill }, range: Range, context: Context) {
  const { quill } = this
  quill.keyboard.handleEnter(range, context)
  continueIn(quill, context.format)
}

/** The next letters at the cursor get these formats; nothing changes for those that are missing. */
export function continueIn(editor: Editor, look: Record<string, unknown>): void {
  for (const name of lookOfLetters) {
    const value = look[name]
    if (value && !Array.isArray(value)) editor.format(name, value, 'user')
  }
  // Nothing else tells the buttons what the next letters look like.
  const range = editor.getSelection()
  editor.emitter.emit('editor-change', 'selection-change', range, range, 'silent')
}

/** Puts something at the cursor, and the cursor behind it. */
export function insertAtCursor(editor: Editor, content: Delta): void {
  const { index } = editor.getSelection(true)
  const part = partFor(editor, content)
  editor.updateContents(new Delta().retain(index).concat(part), 'user')
  editor.setSelection(index + part.length(), 0, 'user')
}
