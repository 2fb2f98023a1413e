import { entryTitle } from '../activity/activity'
import { documentPalette, type DocumentItem } from '../graphics/documentpalette'
import type { MenuPalette } from '../graphics/menupalette'
import { documentAddress } from '../kit/documents'
import type { Block } from './blocks'
import { odtDocument } from './odt'
import type { Section } from './pdf'
import { wordDocument } from './word'

/** What each kind of document is made of. */
interface Contents {
  txt: string
  pdf: Section[]
  doc: Block[]
  odt: Block[]
}

type Name = keyof Contents

interface Kind<Content> {
  /** Its picture in the page's `icons`. */
  icon: string
  mimetype: string
  make(content: Content, title: string): string | Promise<string>
}

const kinds: { [Each in Name]: Kind<Contents[Each]> } = {
  txt: { icon: 'save-as-txt', mimetype: 'text/plain', make: (letters) => letters },
  pdf: {
    icon: 'save-as-pdf',
    mimetype: 'application/pdf',
    make: async (sections, title) => (await import('./pdf')).pdfDocument(title, sections),
  },
  doc: {
    icon: 'doc',
    mimetype: 'application/msword',
    make: (blocks, title) => documentAddress('application/vnd.ms-word', wordDocument(title, blocks)),
  },
  odt: {
    icon: 'odt',
    mimetype: 'application/vnd.oasis.opendocument.text',
    make: (blocks) => documentAddress('application/vnd.oasis.opendocument.text', odtDocument(blocks)),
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
  contents: { [Each in Name]: () => Contents[Each] | Promise<Contents[Each]> },
  id?: string,
): MenuPalette {
  const names = Object.keys(kinds) as Name[]
  const items = names.map((name, index) => ({ ...item(name), ...(id && { id: `${id}-${index + 1}` }) }))
  return documentPalette(button, button.title, items, texts.failed)

  function item<Each extends Name>(name: Each): DocumentItem<{ title: string; content: Contents[Each] }> {
    const { icon, mimetype, make }: Kind<Contents[Each]> = kinds[name]
    return {
      id: icon,
      label: texts.names[name],
      icon: `icons/${icon}.svg`,
      read: async () => ({ title: entryTitle(), content: await contents[name]() }),
      make: async ({ title, content }) => ({
        text: await make(content, title),
        mimetype,
        title: `${title}.${name}`,
        activity: '',
        done: texts.done[name],
      }),
    }
  }
}
