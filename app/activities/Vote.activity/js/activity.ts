import { createApp } from 'vue'
import { VorlaComponents } from 'vorla-web/components'
import App from './App.vue'

createApp(App).use(VorlaComponents).mount('#app')
