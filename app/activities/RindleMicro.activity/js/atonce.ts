/** For `v-bind` on a button that sounds: with a finger or mouse at the press, not when it is let go. */
export const atOnce = (act: () => void) => ({
  onPointerdown: ({ button }: PointerEvent) => button === 0 && act(),
  /** Clicks without a press come from the keyboard. */
  onClick: ({ detail }: MouseEvent) => detail === 0 && act(),
})
