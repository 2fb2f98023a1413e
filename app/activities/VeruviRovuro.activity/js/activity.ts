/*
 * Starts the Vue app in the page's `#app` element.
 */
import { createApp } from 'vue'
import 'vorla-web/graphics/css/emoji.css'
import App from './App.vue'

createApp(App).mount('#app')
