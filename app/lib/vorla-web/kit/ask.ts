import { dialog } from '../dialog'
import { say } from '../texts'

export interface Question {
  question: string
  value?: string
  /** An example, shown in the empty field. */
  example?: string
  /** Which keys a phone shows. */
  keys?: 'text' | 'url' | 'decimal'
}

/** Asks for one line of text; null when the child doesn't want to answer. */
export function ask({ question, value = '', example = '', keys = 'text' }: Question): Promise<string | null> {
  const form = document.createElement('form')
  form.className = 'ask'
  const label = document.createElement('label')
  const field = document.createElement('input')
  Object.assign(field, {
    value,
    placeholder: example,
    inputMode: keys,
    autocomplete: 'off',
    spellcheck: false,
  })
  const ok = document.createElement('button')
  Object.assign(ok, { className: 'icon-button', title: say('ok') })
  label.append(question, field)
  form.append(label, ok)

  return new Promise((resolve) => {
    const box = dialog({
      content: form,
      width: '600px',
      onShown() {
        field.focus()
        field.select()
      },
      onClosed: (answer) => resolve(typeof answer === 'string' ? answer.trim() : null),
    })
    form.addEventListener('submit', (event) => {
      event.preventDefault()
      box.close(field.value)
    })
  })
}
