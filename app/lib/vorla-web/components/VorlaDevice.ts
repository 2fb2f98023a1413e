import { defineComponent, h, onBeforeUnmount } from 'vue'
import { getURLScheme, inDesktopWindow } from '../env'
import { isMobileDevice, systemName } from '../kit/device'

interface Accelerometer extends EventTarget {
  x?: number
  y?: number
  z?: number
  start(): void
  stop(): void
}
type AccelerometerClass = new (options: { frequency: number }) => Accelerometer

/** What the device can do, and what it is. */
export default defineComponent({
  name: 'VorlaDevice',
  emits: ['acceleration-callback'],
  setup(_, { emit }) {
    let sensor: Accelerometer | null = null
    onBeforeUnmount(() => sensor?.stop())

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
        const Sensor = (window as { Accelerometer?: AccelerometerClass }).Accelerometer
        if (!Sensor) return
        sensor?.stop()
        const started = (sensor = new Sensor({ frequency }))
        started.addEventListener('reading', () => emit('acceleration-callback', started))
        started.addEventListener('error', () => console.log('This device feels no movement'))
        started.start()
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
