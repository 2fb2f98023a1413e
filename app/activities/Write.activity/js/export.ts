import { entryTitle } from 'vorla-web/activity/activity'
import { MenuPalette } from 'vorla-web/graphics/menupalette'
import { base64 } from 'vorla-web/kit/documents'
import { exportToJournal } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import { blocksOf, type Block } from 'vorla-web/richtext/blocks'
import type { Editor } from 'vorla-web/richtext/editor'
import { odtDocument } from 'vorla-web/richtext/odt'
import { wordDocument } from 'vorla-web/richtext/word'

interface Kind {
  icon: string
  /** Key of the palette's text. */
  name: string
  mimetype: string
  extension: string
  /** Key of the sentence that tells that it is done. */
  done: string
  make(editor: Editor, title: string): string | Promise<string>
}

const kinds: Kind[] = [
  {
    icon: 'save-as-txt',
    name: 'ExportToTxt',
    mimetype: 'text/plain',
    extension: '.txt',
    done: 'Txt',
    make: (editor) => editor.getText(),
  },
  {
    icon: 'save-as-pdf',
    name: 'ExportToPdf',
    mimetype: 'application/pdf',
    extension: '.pdf',
    done: 'Pdf',
    make: async (editor) => {
      const { pdfDocument } = await import('vorla-web/richtext/pdf')
      return pdfDocument([{ text: editor.getContents() }])
    },
  },
  {
    icon: 'doc',
    name: 'ExportToDoc',
    mimetype: 'application/msword',
    extension: '.doc',
    done: 'Doc',
    make: (editor, title) => dataUrl('application/vnd.ms-word', wordDocument(title, blocksIn(editor))),
  },
  {
    icon: 'odt',
    name: 'ExportToOdt',
    mimetype: 'application/vnd.oasis.opendocument.text',
    extension: '.odt',
    done: 'Odt',
    make: (editor) => dataUrl('application/vnd.oasis.opendocument.text', odtDocument(blocksIn(editor))),
  },
]

/** Puts the document into the journal in a form that other programs read. */
export function bindExport(editor: Editor, l10n: L10n): void {
  const invoker = document.getElementById('export') as HTMLButtonElement
  const items = kinds.map(({ icon, name }) => ({
    id: icon,
    label: l10n.get(name),
    icon: `icons/${icon}.svg`,
  }))
  const { buttons } = new MenuPalette(invoker, invoker.title, items)
  kinds.forEach(({ make, mimetype, extension, done }, index) => {
    buttons[index]!.addEventListener('click', async () => {
      invoker.disabled = true
      try {
        const text = await make(editor, entryTitle())
        const title = `${entryTitle()}${extension}`
        const stored = await exportToJournal({ text, mimetype, title, activity: '', done: l10n.get(done) })
        if (stored) console.log('export done.')
      } catch (error) {
        console.error('The document can’t be exported:', error)
        notice(l10n.get('ExportFailed'))
      } finally {
        invoker.disabled = false
      }
    })
  })
}

const dataUrl = (mimetype: string, text: string) => `data:${mimetype};charset=utf-8;base64,${base64(text)}`

function blocksIn(editor: Editor): Block[] {
  const pictures = [...editor.root.querySelectorAll('img')]
  return blocksOf(
    editor.getContents(),
    pictures.map(({ offsetWidth, offsetHeight }) => ({ width: offsetWidth, height: offsetHeight })),
  )
}
