import { createApp } from 'vue'
import { VorlaComponents } from 'vorla-web/components'
import './page'
import Counter from './Counter.vue'

// The components bring their own toolbar.
const root = document.createElement('div')
document.body.replaceChildren(root)
createApp(Counter).use(VorlaComponents).mount(root)
