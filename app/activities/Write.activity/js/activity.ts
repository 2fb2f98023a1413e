import { environment } from 'vorla-web/env'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { readChange } from 'vorla-web/richtext/changes'
import { createEditor } from 'vorla-web/richtext/editor'
import { bindClipboard } from './clipboard'
import { bindExport } from './export'
import { shareDocument } from './sharing'
import { bindToolbar } from './toolbar'
import { tour } from './tour'
import { loadPicture, welcomeDocument } from './welcome'

const l10n = createL10n()
const { objectId, sharedId, user } = environment()
// It comes while the editor is being made.
const picture = objectId || sharedId ? null : loadPicture()
const editor = createEditor(document.getElementById('editor')!, document.getElementById('main-toolbar')!)
editor.disable()

let changed = false
editor.on('text-change', () => (changed = true))

await startPage({
  l10n,
  restore(saved) {
    const stored = readChange(saved)
    if (!stored?.ops.length) throw new Error('There is no text in it')
    editor.setContents(stored, 'silent')
  },
  async fresh() {
    if (picture) editor.setContents(welcomeDocument(l10n, await picture, user), 'silent')
    changed = true
  },
  save: () => (changed ? editor.getContents() : undefined),
  tour,
})

editor.enable()
bindToolbar(editor, l10n)
bindClipboard(editor)
bindExport(editor, l10n)
shareDocument(editor)
// A story goes on at its end. On a new sheet, the empty line above the picture waits for the first word.
editor.setSelection(editor.getLength() - (objectId || sharedId ? 1 : 3), 0)
document.getElementById('canvas')!.scrollTop = 0
