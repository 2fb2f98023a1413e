import { entryTitle } from '../activity/activity'
import { documentPalette } from '../graphics/documentpalette'
import type { MenuPalette } from '../graphics/menupalette'
import { documentAddress } from '../kit/documents'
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
      documentAddress('application/vnd.ms-word', wordDocument(title, await contents.doc())),
  },
  odt: {
    icon: 'odt',
    mimetype: 'application/vnd.oasis.opendocument.text',
    make: async (contents) =>
      documentAddress('application/vnd.oasis.opendocument.text', odtDocument(await contents.odt())),
  },
}

export interface ExportTexts {
  /** What each kind is called. */
  names: Record<Name, string>
  /** What she reads when it is in the journal. */
  done: Record<Name, string>
  failed: string
}

/**
 * A button that puts a text into the journal in forms that other programs read. The lines of its palette have the
 * ids of their pictures, or the given one with their numbers.
 */
export function exportPalette(
  button: HTMLButtonElement,
  texts: ExportTexts,
  contents: Contents,
  id?: string,
): MenuPalette {
  const items = (Object.entries(kinds) as [Name, Kind][]).map(([name, { icon, mimetype, make }], index) => ({
    id: id ? `${id}-${index + 1}` : icon,
    label: texts.names[name],
    icon: `icons/${icon}.svg`,
    make: async () => ({
      text: await make(contents, entryTitle()),
      mimetype,
      title: `${entryTitle()}.${name}`,
      activity: '',
      done: texts.done[name],
    }),
  }))
  return documentPalette(button, button.title, items, texts.failed)
}
