import { createApp } from 'vue'
import './page'
import Race from './Race.vue'

createApp(Race).mount(document.body.appendChild(document.createElement('div')))
