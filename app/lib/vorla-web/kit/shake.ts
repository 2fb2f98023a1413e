const calm = matchMedia('(prefers-reduced-motion: reduce)')

/** Says without words that something can't be done here. */
export function shake(element: Element): void {
  if (!calm.matches) element.animate({ translate: ['0', '-8px', '8px', '-4px', '0'] }, 300)
}
