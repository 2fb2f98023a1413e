import { onBeforeUnmount, onMounted, ref, type Ref } from 'vue'

/** Whether a game is higher than the window: then a swipe must be able to scroll it. */
export function useLength(game: Readonly<Ref<HTMLElement | null>>): Readonly<Ref<boolean>> {
  const isLong = ref(false)
  const sizes = new ResizeObserver(() => {
    const { scrollHeight, clientHeight } = game.value!.closest('.main-container')!
    isLong.value = scrollHeight > clientHeight
  })
  onMounted(() => {
    sizes.observe(game.value!)
    sizes.observe(game.value!.closest('.main-container')!)
  })
  onBeforeUnmount(() => sizes.disconnect())
  return isLong
}
