import { showObjectChooser } from 'vorla-web/activity/activity'
import { ask } from 'vorla-web/kit/ask'
import { readEntry } from 'vorla-web/kit/journal'
import { keyName } from 'vorla-web/kit/keys'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import { bulleted, code, heading, link, mark, numbered, quote, rule, type Command } from './commands'
import { textIn } from './entrytext'
import { createPreview } from './preview'
import { bindSides } from './sides'
import { tour } from './tour'
import { writeIn } from './writing'

const commands: Record<string, Command> = {
  'wmd-bold-button-second': mark('**'),
  'wmd-italic-button-second': mark('*'),
  'wmd-heading-button': heading,
  'wmd-hr-button': rule,
  'wmd-olist-button': numbered,
  'wmd-ulist-button': bulleted,
  'wmd-code-button': code,
  'wmd-quote-button': quote,
}
const keys: Record<string, Command> = { b: mark('**'), i: mark('*') }

const l10n = createL10n()
const area = document.querySelector<HTMLTextAreaElement>('#wmd-input-second')!
const frame = document.querySelector<HTMLIFrameElement>('#wmd-preview-second')!
const writing = writeIn(area)
let changed = false

await startPage({
  l10n,
  form: 'raw',
  restore: (saved) => void (area.value = textIn(saved) ?? String(saved)),
  fresh() {
    area.value = `# ${l10n.get('sample-input')}`
    area.setSelectionRange(2, area.value.length) // the first letter that she types takes its place
  },
  save: () => (changed ? JSON.stringify(area.value) : undefined),
  tour,
})

const buttons = document.querySelectorAll<HTMLButtonElement>('#insertText, .toolbar > [id^="wmd"]')
const run = (command: Command) => writing.run(command, l10n.get('put-it-right-here'))
const onPress = (id: string, action: () => void) =>
  document.getElementById(id)!.addEventListener('click', action)

for (const button of buttons) button.title = l10n.get(button.id)
area.ariaLabel = l10n.get('Text')
frame.title = l10n.get('Preview')
for (const [id, command] of Object.entries(commands)) onPress(id, () => run(command))
onPress('wmd-undo-button', writing.undo)
onPress('wmd-redo-button', writing.redo)
onPress('wmd-link-button', async () => {
  const address = await ask({ question: l10n.get('LinkAddress'), example: 'https://', keys: 'url' })
  if (address) run(link(address))
})
onPress('insertText', () =>
  showObjectChooser(async (entry) => {
    const found = entry && (await readEntry(entry.objectId))
    const text = found && textIn(found.text)
    if (text) writing.insert(text)
    else if (entry) notice(l10n.get('NoText'))
  }),
)
// The cursor stays in the text.
document.getElementById('main-toolbar')!.addEventListener('mousedown', (event) => event.preventDefault())
area.addEventListener('keydown', (event) => {
  const command = (event.ctrlKey || event.metaKey) && !event.shiftKey && keys[keyName(event)]
  if (!command) return
  event.preventDefault()
  run(command)
})

const preview = await createPreview(frame)
const showPreview = () => preview.show(area.value, area.selectionEnd)
let drawing = 0
area.addEventListener('input', () => {
  changed = true
  cancelAnimationFrame(drawing)
  drawing = requestAnimationFrame(showPreview)
})
showPreview()
bindSides((canWrite) => {
  for (const button of buttons) if (!button.classList.contains('pull-right')) button.disabled = !canWrite
})
area.focus()
