import { defineComponent, onMounted, shallowRef } from 'vue'
import * as activityModule from '../activity/activity'
import { getEnvironment, type Environment } from '../env'
import { pageOrder, promiseWithResolver } from './page'

/** Makes the page an activity once its toolbar stands. */
export default defineComponent({
  name: 'VorlaActivity',
  inheritAttrs: false,
  emits: ['initialized'],
  setup(_, { emit }) {
    const activity = shallowRef(activityModule)
    const environment = shallowRef<Environment | null>(null)
    const { promise, resolve } = promiseWithResolver()
    pageOrder.initialized = promise
    onMounted(() =>
      getEnvironment((_, arrived) => {
        environment.value = arrived
        activityModule.setup()
        // A new entry has its first title then, and a page may give it another one.
        getEnvironment(() => {
          emit('initialized')
          resolve()
        })
      }),
    )
    return {
      activity,
      environment,
      getActivity: () => activity.value,
      getEnvironment: () => environment.value,
    }
  },
  render: () => null,
})
