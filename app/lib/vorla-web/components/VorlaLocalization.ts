import { defineComponent, getCurrentInstance, h, ref, shallowRef } from 'vue'
import { environment } from '../env'
import { createL10n, elapsed, elapsedUnits, fill, languageOf, type L10n, type Table } from '../l10n'
import { pageOrder, promiseWithResolver } from './page'

/** The texts of a component page. */
export default defineComponent({
  name: 'VorlaLocalization',
  emits: ['localized'],
  setup(_, { emit }) {
    const instance = getCurrentInstance()!
    const l10n = shallowRef<L10n | null>(null)
    const code = ref('')
    const dictionary = shallowRef<Table>({})
    const { promise, resolve } = promiseWithResolver()
    pageOrder.localized = promise

    const texts = createL10n({
      announce() {
        l10n.value = texts
        code.value = texts.getLanguage()
        dictionary.value = texts.table()
        window.dispatchEvent(new CustomEvent('localized', { detail: { l10n: instance.proxy } }))
        void Promise.resolve(pageOrder.initialized).then(() => {
          emit('localized')
          resolve()
        })
      },
    })

    /** An empty text counts as none; so does an empty, 0 or false value. */
    function get(key: string, values: Record<string, unknown> = {}): string {
      const given = Object.fromEntries(Object.entries(values).filter(([, value]) => value))
      return texts.find(key, given) || fill(key, given)
    }

    void texts.init(languageOf(environment()))
    return {
      l10n,
      code,
      dictionary,
      units: elapsedUnits,
      get,
      /** Fills a record whose keys are "string" and a text's key. */
      localize(record: Record<string, string>) {
        for (const key of Object.keys(record)) record[key] = get(key.slice('string'.length))
      },
      localizeTimestamp: (timestamp: number) => elapsed(Date.now() - timestamp, get),
      loadLanguageFile: (language: string) => texts.switchTo(language),
    }
  },
  render: () => h('div', { hidden: true }),
})
