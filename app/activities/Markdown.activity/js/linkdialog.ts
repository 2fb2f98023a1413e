import type { L10n } from 'vorla-web/l10n'
import { dialog } from 'vorla-web/notice'

/** Asks where a link leads; null when the child wants none. */
export function askAddress(l10n: L10n): Promise<string | null> {
  const form = document.createElement('form')
  form.className = 'link-dialog'
  const title = document.createElement('label')
  title.textContent = l10n.get('LinkAddress')
  const field = document.createElement('input')
  Object.assign(field, { inputMode: 'url', autocomplete: 'off', spellcheck: false, placeholder: 'https://' })
  const ok = document.createElement('button')
  Object.assign(ok, { className: 'icon-button', title: l10n.get('LinkDone') })
  title.append(field)
  form.append(title, ok)

  return new Promise((resolve) => {
    const box = dialog({
      content: form,
      width: '460px',
      onShown: () => field.focus(),
      onClosed: (address) => resolve(typeof address === 'string' && address.trim() ? address : null),
    })
    form.addEventListener('submit', (event) => {
      event.preventDefault()
      box.close(field.value)
    })
  })
}
