import { entryTitle } from '../activity/activity'
import { MenuPalette } from '../graphics/menupalette'
import { base64 } from '../kit/base64'
import { exportToJournal } from '../kit/journal'
import { notice } from '../notice'
import type { Block } from './blocks'
import { odtDocument } from './odt'
import type { Section } from './pdf'
import { wordDocument } from './word'

/** What a page gives for each kind of document. */
export interface Contents {
  txt(): string
  pdf(): Section[]
  doc(): Block[] | Promise<Block[]>
  odt(): Block[] | Promise<Block[]>
}

type Name = keyof Contents

interface Kind {
  /** Its picture in the page's `icons`. */
  icon: string
  mimetype: string
  make(contents: Contents, title: string): string | Promise<string>
}

const kinds: Record<Name, Kind> = {
  txt: { icon: 'save-as-txt', mimetype: 'text/plain', make: (contents) => contents.txt() },
  pdf: {
    icon: 'save-as-pdf',
    mimetype: 'application/pdf',
    make: async (contents) => (await import('./pdf')).pdfDocument(contents.pdf()),
  },
  doc: {
    icon: 'doc',
    mimetype: 'application/msword',
    make: async (contents, title) =>
      dataUrl('application/vnd.ms-word', wordDocument(title, await contents.doc())),
  },
  odt: {
    icon: 'odt',
    mimetype: 'application/vnd.oasis.opendocument.text',
    make: async (contents) =>
      dataUrl('application/vnd.oasis.opendocument.text', odtDocument(await contents.odt())),
  },
}

export interface ExportTexts {
  /** What each kind is called. */
  names: Record<Name, string>
  /** What she reads when it is in the journal. */
  done: Record<Name, string>
  failed: string
}

/** A button that puts a text into the journal in forms that other programs read. */
export function exportPalette(
  button: HTMLButtonElement,
  texts: ExportTexts,
  contents: Contents,
): MenuPalette {
  const entries = Object.entries(kinds) as [Name, Kind][]
  const items = entries.map(([name, { icon }]) => ({
    id: icon,
    label: texts.names[name],
    icon: `icons/${icon}.svg`,
  }))
  const palette = new MenuPalette(button, button.title, items)
  entries.forEach(([name, { mimetype, make }], index) => {
    palette.buttons[index]!.addEventListener('click', async () => {
      button.disabled = true
      try {
        const text = await make(contents, entryTitle())
        const title = `${entryTitle()}.${name}`
        const stored = await exportToJournal({ text, mimetype, title, activity: '', done: texts.done[name] })
        if (stored) console.log('export done.')
      } catch (error) {
        console.error('The document can’t be exported:', error)
        notice(texts.failed)
      } finally {
        button.disabled = false
      }
    })
  })
  return palette
}

const dataUrl = (mimetype: string, text: string) => `data:${mimetype};charset=utf-8;base64,${base64(text)}`
