/*
 * Offers the story as text, PDF, DOC or ODT from one palette, and a page's recording as a file of
 * its own. The documents are made in `documents.ts`; here they are joined with names and messages
 * in the child's language.
 */
import { environment } from 'vorla-web/env'
import { exportToJournal } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import { exportPalette } from 'vorla-web/richtext/exportpalette'
import { odtBlocks, storyLetters, storySheets, wordBlocks } from './documents'
import type { Story } from './story'

interface Shown {
  story: Story
  gridImage: string
}

/** Puts the story into the journal in a form that other programs read. */
export function bindExports(button: HTMLButtonElement, l10n: L10n, shown: () => Shown): void {
  // Looked up once, when the palette is bound.
  const texts = {
    names: { txt: l10n.get('Txt'), pdf: l10n.get('Pdf'), doc: l10n.get('Doc'), odt: l10n.get('Odt') },
    done: {
      txt: l10n.get('ExportToTxt'),
      pdf: l10n.get('ExportToPdf'),
      doc: l10n.get('ExportToDoc'),
      odt: l10n.get('ExportToOdt'),
    },
    failed: l10n.get('ExportFailed'),
  }
  // Functions, so that each export asks `shown` for the story as it is then, not as it was when
  // the button was bound.
  const contents = {
    txt: () => storyLetters(shown().story),
    pdf: () => storySheets(shown().story, shown().gridImage),
    doc: () => wordBlocks(shown().story),
    odt: () => odtBlocks(shown().story, shown().gridImage),
  }
  exportPalette(button, texts, contents, 'export-text-button')
}

/** Puts what was said to a page into the journal, as a sound of its own. */
export function exportRecording(page: number, sound: string, l10n: L10n): void {
  const user = environment().user?.name ?? ''
  // The type is cut out of the data URL: "data:audio/webm;base64,…" gives "audio/webm". Page 0 is
  // the grid and has its own title and message.
  void exportToJournal({
    text: sound,
    mimetype: sound.slice('data:'.length, sound.indexOf(';')),
    title: l10n.get(page === 0 ? 'GridRecording' : 'PictureRecording', { user, number: page }),
    done: l10n.get(page === 0 ? 'GridModeAudioExported' : 'SingleModeAudioExported'),
  })
}
