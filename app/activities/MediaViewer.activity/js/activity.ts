import { environment } from 'vorla-web/env'
import { mediumElement, mediumOf } from 'vorla-web/kit/media'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'

export const l10n = createL10n()

const element = (id: string) => document.getElementById(id)!
const spinner = element('loading-svg')

window.addEventListener('localized', () => {
  const paragraph = document.createElement('p')
  paragraph.textContent = l10n.get('EmptyText')
  element('emptytext').replaceChildren(paragraph)
})

spinner.toggleAttribute('hidden', !environment().objectId)
element('EmptyMessage').hidden = !!environment().objectId

await startPage<unknown>({
  l10n,
  form: 'raw',
  restore(content, { mimetype, title }) {
    if (typeof content !== 'string' || !mimetype) return showEmpty()
    const medium = mediumOf(mimetype)
    if (!medium) return
    const shown = mediumElement(medium, content)
    shown.ariaLabel = title ?? ''
    element('media').append(shown)
  },
  fresh: showEmpty,
})
spinner.toggleAttribute('hidden', true)

function showEmpty() {
  element('EmptyMessage').hidden = false
}
