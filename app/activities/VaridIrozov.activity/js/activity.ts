import { createApp } from 'vue'
import { queryValue } from 'vorla-web/env'
import App from './App.vue'
import Embedded from './Embedded.vue'

createApp(queryValue(location.search, 'onvorla') ? Embedded : App).mount('#app')
