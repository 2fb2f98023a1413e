import { defineComponent, shallowRef } from 'vue'
import { startTour, type Tour, type TourOptions, type TourStep } from '../tour'

export default defineComponent({
  name: 'VorlaTutorial',
  inheritAttrs: false,
  setup() {
    const tour = shallowRef<Tour | null>(null)
    return {
      /** The tour that was started last. */
      tour,
      show: (steps: TourStep[], options?: TourOptions) => (tour.value = startTour(steps, options)),
    }
  },
  render: () => null,
})
