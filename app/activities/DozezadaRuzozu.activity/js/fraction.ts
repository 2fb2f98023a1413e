import { isWhole } from 'vorla-web/kit/checks'

/** A place between 0 and 1. It stays as it was posed: 2/4 has other marks than 1/2. */
export interface Fraction {
  readonly num: number
  readonly den: number
}

export type Mode = 'fractions' | 'sectors' | 'percents'
export const modes: readonly Mode[] = ['fractions', 'sectors', 'percents']

const mostParts = 9999

/** From the texts that a child has typed; null when the fraction doesn't lie below 1. */
export function readFraction(num: string, den: string): Fraction | null {
  const whole = (text: string) => (/^\d+$/.test(text.trim()) ? Number(text) : NaN)
  const read = { num: whole(num), den: whole(den) }
  return isWhole(read.den, 1, mostParts) && isWhole(read.num, 0, read.den - 1) ? read : null
}

export const written = ({ num, den }: Fraction, mode: Mode = 'fractions'): string =>
  mode === 'percents' ? `${Math.floor((num * 100) / den)}%` : `${num}/${den}`

/** Every other one is the child's own, if she has any that a slope of this width can show. */
export function pose(own: readonly Fraction[], width: number, random: () => number): Fraction {
  const among = (count: number) => Math.floor(random() * count)
  const shown = own.filter(({ den }) => den <= width)
  if (among(2) === 1 && shown.length > 0) return shown[among(shown.length)]!
  const den = 3 + among(5)
  return { num: 1 + among(den - 1), den }
}
