import { onBeforeUnmount, onMounted, reactive, type Ref } from 'vue'

/** The size of an element in page units, whatever becomes of the window. Never 0: others are measured by it. */
export function roomOf(element: Readonly<Ref<HTMLElement | null>>) {
  const room = reactive({ width: 1, height: 1 })
  const observer = new ResizeObserver(() => {
    const { clientWidth, clientHeight } = element.value!
    Object.assign(room, { width: Math.max(1, clientWidth), height: Math.max(1, clientHeight) })
  })
  onMounted(() => observer.observe(element.value!))
  onBeforeUnmount(() => observer.disconnect())
  return room
}
