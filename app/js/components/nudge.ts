import { shake } from 'vorla-web/kit/shake'

/** Something is missing still: leads the keyboard and the eye to its field. */
export function nudge(field?: HTMLElement | null): void {
  if (!field) return
  field.focus()
  shake(field)
}
