import { defineComponent, h, onBeforeUnmount } from 'vue'
import { getURLScheme, inDesktopWindow } from '../env'
import { isMobileDevice, systemName, watchAcceleration } from '../kit/device'

/** What the device can do, and what it is. */
export default defineComponent({
  name: 'VorlaDevice',
  emits: ['acceleration-callback'],
  setup(_, { emit }) {
    let stopWatching = () => {}
    onBeforeUnmount(() => stopWatching())

    const isMobile = () => isMobileDevice(navigator.userAgent)
    const isApp = () => !getURLScheme().startsWith('http') || inDesktopWindow()
    return {
      isMobile,
      isApp,
      isDesktop: inDesktopWindow,
      isWebApp: () => !isMobile() && !isApp(),
      getOS: () => systemName(navigator.userAgent),

      /** Each reading is raised as "acceleration-callback", with `x`, `y` and `z`. */
      watchAcceleration(frequency: number) {
        stopWatching()
        stopWatching = watchAcceleration({ frequency }, (acceleration) =>
          emit('acceleration-callback', acceleration),
        )
      },

      /** Null when the device doesn't know, or may not tell. */
      getLocation: (): Promise<GeolocationPosition | null> =>
        new Promise((resolve) => {
          if (!navigator.geolocation) return resolve(null)
          navigator.geolocation.getCurrentPosition(resolve, () => resolve(null))
        }),

      vibrate: (pattern: VibratePattern) => navigator.vibrate?.(pattern),
    }
  },
  render: () => h('div', { hidden: true }),
})
