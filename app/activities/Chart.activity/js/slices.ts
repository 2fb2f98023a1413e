import { inPercent } from 'vorla-web/l10n'
import type { Row } from './chart'

export const textDistance = 15

/** What stands beside each slice: its name and its share, in a narrow chart one below the other. */
export function textOfSlice({ x }: Row, share: number, chartWidth: number): string {
  return `${x}${chartWidth < 500 ? '\n' : ' '}(${inPercent(share, 2)})`
}

/** The largest pie that leaves room for its texts; they may be cut before it gets too small to see. */
export function largestRadius(
  area: { width: number; height: number },
  shares: number[],
  texts: { width: number; height: number }[],
): number {
  let angle = 0
  const radii = shares.map((share, index) => {
    const middle = (angle + share / 2) * 2 * Math.PI
    angle += share
    const [x, y] = [Math.abs(Math.sin(middle)), Math.abs(Math.cos(middle))]
    const { width, height } = texts[index]!
    return Math.min(room(area.width, x, y, width), room(area.height, y, x, height))
  })
  const most = Math.min(area.width, area.height) / 2
  return Math.max(Math.min(most, ...radii), most * 0.3)
}

/** How far a slice may reach in a direction until its text touches the border there. */
function room(length: number, along: number, across: number, text: number): number {
  const textReaches = (text / 2) * (1 + along / Math.max(along, across))
  return along < 0.01 ? Infinity : (length / 2 - textReaches) / along - textDistance
}

/** The part of the whole that each value makes. */
export function sharesOf(magnitudes: (number | null)[]): number[] {
  const total = magnitudes.reduce<number>((sum, value) => sum + (value ?? 0), 0)
  return magnitudes.map((value) => (total === 0 ? 0 : (value ?? 0) / total))
}
