import { environment } from 'vorla-web/env'
import { publicFolder } from 'vorla-web/kit/web'
import { createL10n, languageOf } from 'vorla-web/l10n'
import { answerPresses } from 'vorla-web/presses'

/** What `player.js` beside the page has to offer. It comes from elsewhere, as does the folder `resources`. */
interface Player {
  run(image: string, canvas: HTMLElement, options: object): void
}

const element = (id: string) => document.getElementById(id)!
let leaving = false
window.addEventListener('pageshow', () => (leaving = false)) // she may come forward again

/** A second press would lead back one page more. */
function goBack() {
  if (!leaving) history.back()
  leaving = true
}

/** Without a public server it lies beside the page. */
const image = new URL('resources/revuz.image', publicFolder('Revuz') || location.href).href

try {
  const player = (await import(/* @vite-ignore */ new URL('player.js', location.href).href)) as Player
  player.run(image, element('sqCanvas'), {
    appName: 'Revuz',
    fixedWidth: 1200,
    fixedHeight: 900,
    fullscreen: true,
    spinner: element('sqSpinner'),
    files: ['revuz.changes', 'RevuzV5.stc'],
    root: '/Revuz',
    templates: { '/Revuz': 'resources' },
    onQuit: goBack,
  })
} catch (reason) {
  console.log('The player can’t be started:', reason)
  tellMissing()
}

function tellMissing() {
  answerPresses()
  const l10n = createL10n()
  window.addEventListener('localized', () => {
    l10n.updateDocument()
    element('missing').hidden = false
    element('back').focus()
  })
  element('back').addEventListener('click', goBack)
  void l10n.init(languageOf(environment()))
}
