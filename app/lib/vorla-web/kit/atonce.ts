/**
 * For `v-bind` on a button that sounds or types: it acts at the press of a finger or mouse, not when it is let go.
 * Two quick thumbs would make no click at all.
 */
export const atOnce = (act: () => void) => ({
  onPointerdown: ({ button }: PointerEvent) => button === 0 && act(),
  /** Clicks without a press come from the keyboard. */
  onClick: ({ detail }: MouseEvent) => detail === 0 && act(),
})
