import { getCurrentInstance, type ComponentPublicInstance } from 'vue'

/**
 * What the wrapper components of a page wait for, in the order in which the page hears of them: the
 * activity is set up, then the texts are there, then the journal answers. None on a page without them.
 */
export const pageOrder: { initialized?: Promise<void>; localized?: Promise<void> } = {}

/** Finds other components by the reference name that the page's root gave them. */
export function siblings(): <T = ComponentPublicInstance>(name: string) => T | undefined {
  const { root } = getCurrentInstance()!
  return <T>(name: string) => root.refs[name] as T | undefined
}

export function promiseWithResolver(): { promise: Promise<void>; resolve: () => void } {
  let resolve = () => {}
  const promise = new Promise<void>((done) => (resolve = done))
  return { promise, resolve }
}
