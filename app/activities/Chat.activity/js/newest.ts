import { onBeforeUnmount, onMounted, type ShallowRef } from 'vue'

const near = 100

/** Keeps a list at its newest line, whatever grows in it, unless the child reads further up. */
export function useNewest(list: Readonly<ShallowRef<HTMLElement | null>>) {
  let following = true

  function showNewest() {
    following = true
    list.value!.scrollTop = list.value!.scrollHeight
  }

  const growth = new ResizeObserver(() => following && showNewest())
  onMounted(() => {
    const box = list.value!
    box.addEventListener('scroll', () => {
      following = box.scrollHeight - box.scrollTop - box.clientHeight < near
    })
    growth.observe(box)
    growth.observe(box.firstElementChild!)
  })
  onBeforeUnmount(() => growth.disconnect())

  return { showNewest, isFollowing: () => following }
}
