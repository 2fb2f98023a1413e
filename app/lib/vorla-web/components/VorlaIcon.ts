import { defineComponent } from 'vue'
import * as icon from '../graphics/icon'

export default defineComponent({
  name: 'VorlaIcon',
  inheritAttrs: false,
  setup() {
    const { colorize, generateIconWithColors, colorizeIcon } = icon
    return { icon: Object.freeze({ ...icon }), colorize, generateIconWithColors, colorizeIcon }
  },
  render: () => null,
})
