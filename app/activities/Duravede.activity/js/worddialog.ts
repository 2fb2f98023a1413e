import { dialog } from 'vorla-web/dialog'
import type { L10n } from 'vorla-web/l10n'
import { lettersOf } from './library'

/** Only plain letters can be written here. */
const validateText = (text: string): boolean => /^[A-Za-z]*$/.test(text)

/** Asks for a word; null when the child wants none. */
export function askWord(l10n: L10n, word: string): Promise<string | null> {
  const form = document.createElement('form')
  form.className = 'word-dialog'
  const title = document.createElement('h2')
  title.textContent = l10n.get('TextTitle')
  const field = document.createElement('input')
  field.autocomplete = 'off'
  field.spellcheck = false
  field.ariaLabel = title.textContent
  field.value = lettersOf(word) // others may have kept one with accents
  keepToLetters(field)
  const ok = button('ok', l10n.get('Ok'))
  const cancel = button('cancel', l10n.get('Cancel'))
  cancel.type = 'button'
  form.append(title, ok, cancel, field)

  return new Promise((resolve) => {
    const box = dialog({
      content: form,
      width: '420px',
      closeButton: false,
      onShown() {
        field.focus()
        field.select()
      },
      onClosed: (result) => resolve(typeof result === 'string' && result ? result : null),
    })
    form.addEventListener('submit', (event) => {
      event.preventDefault()
      box.close(field.value)
    })
    form.addEventListener('keydown', ({ key }) => key === 'Escape' && box.close())
    cancel.addEventListener('click', () => box.close())
  })
}

/** What doesn't belong in a word isn't written at all: the field stays as it is, with what is marked in it. */
function keepToLetters(field: HTMLInputElement) {
  field.addEventListener('beforeinput', (event) => {
    if (!validateText(event.data ?? '')) event.preventDefault()
  })
  // What a phone or a dead key puts together can't be held back, only taken out again.
  let good = { text: '', from: 0, to: 0 }
  function check() {
    const { value: text, selectionStart: from, selectionEnd: to } = field
    if (validateText(text)) return void (good = { text, from: from!, to: to! })
    field.value = good.text
    field.setSelectionRange(good.from, good.to)
  }
  for (const event of ['compositionstart', 'input']) field.addEventListener(event, check)
}

function button(kind: string, title: string): HTMLButtonElement {
  const button = document.createElement('button')
  button.className = `icon-button dialog-${kind}`
  button.title = title
  return button
}
