import type { ObjectDirective } from 'vue'

/** `v-seen="load"` comes once, when a part of the element first stands in the window. */
export const vSeen: ObjectDirective<Element, () => void> = {
  mounted(element, { value }) {
    coming.set(element, value)
    watcher.observe(element)
  },
  beforeUnmount: (element) => watcher.unobserve(element),
}

/** One for all: there may be a thousand photos. */
const coming = new WeakMap<Element, () => void>()
const watcher = new IntersectionObserver((changes) => {
  for (const { target, isIntersecting } of changes) {
    if (!isIntersecting) continue
    watcher.unobserve(target)
    coming.get(target)?.()
  }
})
