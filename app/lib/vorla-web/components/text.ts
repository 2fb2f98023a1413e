import { shallowRef } from 'vue'
import { pageTexts, type L10n } from '../l10n'

const source = shallowRef<L10n['get']>(() => '')

window.addEventListener('localized', () => {
  const get = pageTexts()?.get
  if (get) source.value = (...asked) => get(...asked)
})

/** For templates: a text of the page. Empty until its language is there, new with each language. */
export const text: L10n['get'] = (...asked) => source.value(...asked)
