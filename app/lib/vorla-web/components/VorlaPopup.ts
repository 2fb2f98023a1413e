import { defineComponent } from 'vue'
import { notice } from '../notice'

export default defineComponent({
  name: 'VorlaPopup',
  inheritAttrs: false,
  setup: () => ({ log: (content: string | HTMLElement) => notice(content) }),
  render: () => null,
})
