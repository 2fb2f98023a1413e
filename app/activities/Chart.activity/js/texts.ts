import { shallowRef } from 'vue'

type Source = (key: string) => string

const source = shallowRef<Source>(() => '')

/** A text of the page; empty until its language is there. */
export const text: Source = (key) => source.value(key)

export function speakWith(texts: Source): void {
  source.value = texts
}
