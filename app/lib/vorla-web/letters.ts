/**
 * The keyboard on a tablet's screen composes every word, and Vue's `v-model` hears of what is composed only when it
 * ends: a search would find nothing yet, and a button that waits for a text would stay grey. Here it hears each letter.
 */
export function hearEachLetter(): void {
  window.addEventListener('compositionstart', ({ target }) => Object.assign(target!, { composing: false }))
}
