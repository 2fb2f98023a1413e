import type { Operator } from './steps'

/** How operators are called, by the key of the text, and drawn. */
export const signs: Record<Operator, { name: string; path: string }> = {
  '+': { name: 'Plus', path: 'M12 5v14M5 12h14' },
  '-': { name: 'Minus', path: 'M5 12h14' },
  '*': { name: 'Times', path: 'M7 7l10 10M17 7L7 17' },
  '/': { name: 'Divide', path: 'M5 12h14M12 5.5v.01M12 18.5v.01' },
}
