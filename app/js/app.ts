import { createApp } from 'vue'
import { hearEachLetter } from 'vorla-web/letters'
import { answerPresses } from 'vorla-web/presses'
import { whenLoggedOff } from 'vorla-web/tabs'
import App from './App.vue'
import { loadPictures } from './components/pictures'
import { bringBack } from './modules/journal'
import { getUser } from './modules/settings'
import { tembrolin } from './tembrolin'

// A page that the browser has kept shows an old journal.
window.addEventListener('pageshow', ({ persisted }) => persisted && tembrolin.reload())

// A first screen that began without her shows nothing of hers: it may only hear late that its own forerunner has
// logged her off. While her server is away, it has her language and colours.
const wasNobodyHere = !getUser()
whenLoggedOff(() => (wasNobodyHere && window.app?.isFirstScreen) || tembrolin.reload())

// Firefox gives up whatever still loads as soon as the child presses an activity: that isn't missing. If she stops
// the browser then, this page stays.
let isLeaving = false
window.addEventListener('beforeunload', () => {
  isLeaving = true
  setTimeout(() => (isLeaving = false), 3000)
})

// A page that stood open during an upgrade misses parts that the server no longer has; a new one has them all.
// Should they be missing there too, it stays.
window.addEventListener('vite:preloadError', async () => {
  const tried = `new page for ${import.meta.url}`
  if (isLeaving || sessionStorage[tried]) return
  const answer = await fetch(location.href, { cache: 'no-store' }).catch(() => null)
  if (!answer?.ok) return
  sessionStorage[tried] = 'yes'
  tembrolin.reload()
})

answerPresses({ ownMenus: true })
hearEachLetter()

// Her main screen waits for it, so its database opens while the texts come.
if (getUser()) void bringBack()
await Promise.all([tembrolin.init(), loadPictures()])
const root = createApp(App)
tembrolin.modules.localization.useI18n(root)
window.app = root.mount('#app') as unknown as Window['app']
