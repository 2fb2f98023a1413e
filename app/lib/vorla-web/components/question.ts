import { ref } from 'vue'

/**
 * A question to somebody who may take long, or fail. Only the latest one counts: a child presses on while an
 * answer is on its way.
 */
export function useQuestion() {
  const state = ref<'loading' | 'there' | 'missing'>('loading')
  let asked = 0

  async function ask<T>(what: string, answer: Promise<T>, show: (found: T) => void) {
    const turn = ++asked
    state.value = 'loading'
    const found = await answer.catch((error: unknown) => {
      console.warn(`Error loading ${what}`, error)
      return null
    })
    if (turn !== asked) return
    state.value = found === null ? 'missing' : 'there'
    if (found !== null) show(found)
  }

  return { state, ask }
}
