import { defineComponent, ref } from 'vue'
import { environment } from '../env'
import { speech } from '../kit/speech'
import { languageOf } from '../l10n'

export default defineComponent({
  name: 'VorlaSpeak',
  inheritAttrs: false,
  emits: ['played'],
  setup(_, { emit }) {
    const configDone = ref(false)
    const userLanguage = ref(languageOf(environment()))
    const speed = ref(150)
    const pitch = ref(50)
    return {
      configDone,
      userLanguage,
      speed,
      pitch,
      /** "played" comes in any case, also when nothing could be said. */
      speech(text: string, language = userLanguage.value) {
        configDone.value = true
        speech.speak(text, { language, speed: speed.value, pitch: pitch.value }, () => emit('played'))
      },
      stop: speech.stop,
    }
  },
  render: () => null,
})
