import type { ObjectDirective } from 'vue'

/** `v-focus`: a form opens with the cursor in this field. */
export const vFocus: ObjectDirective<HTMLElement> = { mounted: (field) => field.focus() }
