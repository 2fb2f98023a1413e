const calm = matchMedia('(prefers-reduced-motion: reduce)')

/** Something is missing still: leads the keyboard and the eye to its field. */
export function nudge(field?: HTMLElement | null): void {
  field?.focus()
  if (!calm.matches) field?.animate({ translate: ['0', '-8px', '8px', '-4px', '0'] }, 300)
}
