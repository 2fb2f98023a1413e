import type { TanType } from './tan'

/** Blue, purple, red, green and yellow, as painted wood has them. */
export const colors: Readonly<Record<TanType, string>> = {
  0: '#2a6fdb',
  1: '#8b3fb8',
  2: '#dd3b36',
  3: '#2f9e4f',
  4: '#f5b915',
  5: '#f5b915',
}
