import { onBeforeUnmount, onMounted, ref, type Ref } from 'vue'

/** Rows that are drawn above and below the visible ones, for the next turn of the wheel. */
const spare = 6

/** The part of a long list that is drawn: rows `start` up to, not including, `end`. */
export function visibleRows(top: number, height: number, rowHeight: number, count: number) {
  const start = Math.max(0, Math.min(Math.floor(top / rowHeight), count) - spare)
  return { start, end: Math.min(count, Math.ceil((top + height) / rowHeight) + spare) }
}

/**
 * Draws only what is on the screen, so that a list of thousands is as quick as a short one. All rows
 * have the same height.
 */
export function useVisibleRows(list: Readonly<Ref<HTMLElement | null>>, rowHeight: number) {
  const top = ref(0)
  const height = ref(window.innerHeight)

  function measure() {
    top.value = list.value!.scrollTop
    height.value = list.value!.clientHeight
  }
  const resized = new ResizeObserver(() => {
    // A tablet's keyboard has come up for a title: its row must stay.
    list.value!.querySelector('input[type="text"]:focus')?.scrollIntoView({ block: 'nearest' })
    measure()
  })
  onMounted(() => resized.observe(list.value!))
  onBeforeUnmount(() => resized.disconnect())

  return {
    /** Call it when the list was scrolled. */
    measure,
    rowsOf: <Row>(all: Row[]) => {
      const { start, end } = visibleRows(top.value, height.value, rowHeight, all.length)
      return { start, rows: all.slice(start, end) }
    },
    /** Whether the end of so many rows is less than a screen away. */
    isNearEnd: (count: number) => top.value + 2 * height.value > count * rowHeight,
  }
}
