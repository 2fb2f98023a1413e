import type { L10n } from 'vorla-web/l10n'
import { blocksOf } from 'vorla-web/richtext/blocks'
import type { Editor } from 'vorla-web/richtext/editor'
import { exportPalette } from 'vorla-web/richtext/exportpalette'

/** Puts the document into the journal in a form that other programs read. */
export function bindExport(editor: Editor, l10n: L10n): void {
  const texts = {
    names: {
      txt: l10n.get('ExportToTxt'),
      pdf: l10n.get('ExportToPdf'),
      doc: l10n.get('ExportToDoc'),
      odt: l10n.get('ExportToOdt'),
    },
    done: { txt: l10n.get('Txt'), pdf: l10n.get('Pdf'), doc: l10n.get('Doc'), odt: l10n.get('Odt') },
    failed: l10n.get('ExportFailed'),
  }
  exportPalette(document.getElementById('export') as HTMLButtonElement, texts, {
    txt: () => editor.getText(),
    pdf: () => [{ text: editor.getContents() }],
    doc: blocks,
    odt: blocks,
  })

  function blocks() {
    const pictures = [...editor.root.querySelectorAll('img')]
    return blocksOf(
      editor.getContents(),
      pictures.map(({ offsetWidth, offsetHeight }) => ({ width: offsetWidth, height: offsetHeight })),
    )
  }
}
