import { createApp } from 'vue'
import * as localization from '../../modules/localization.ts'
import Sandbox from './Sandbox.vue'

await localization.init()
const sandbox = createApp(Sandbox)
localization.useI18n(sandbox)
sandbox.mount('#app')
