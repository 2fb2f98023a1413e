import { createApp } from 'vue'
import { dropSecondPresses } from 'vorla-web/secondpress'
import App from './App.vue'
import { loadPictures } from './components/pictures'
import { bringBack } from './modules/journal'
import { getUser } from './modules/settings'
import { tembrolin } from './tembrolin'

// A page that the browser has kept shows an old journal.
window.addEventListener('pageshow', ({ persisted }) => persisted && tembrolin.reload())

dropSecondPresses()

// Her main screen waits for it, so its database opens while the texts come.
if (getUser()) void bringBack()
await Promise.all([tembrolin.init(), loadPictures()])
const root = createApp(App)
tembrolin.modules.localization.useI18n(root)
window.app = root.mount('#app') as unknown as Window['app']
