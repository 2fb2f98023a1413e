import { createApp } from 'vue'
import App from './App.vue'
import { tembrolin } from './tembrolin'

// A page that the browser has kept shows an old journal.
window.addEventListener('pageshow', ({ persisted }) => persisted && tembrolin.reload())

await tembrolin.init()
const root = createApp(App)
tembrolin.modules.localization.useI18n(root)
window.app = root.mount('#app') as unknown as Window['app']
