import { onBeforeUnmount, onMounted, reactive, type Ref } from 'vue'

/** The size of an element in page units, whatever becomes of the window. */
export function roomOf(element: Readonly<Ref<HTMLElement | null>>) {
  const room = reactive({ width: 0, height: 0 })
  const observer = new ResizeObserver(() => {
    const { clientWidth: width, clientHeight: height } = element.value!
    Object.assign(room, { width, height })
  })
  onMounted(() => observer.observe(element.value!))
  onBeforeUnmount(() => observer.disconnect())
  return room
}
