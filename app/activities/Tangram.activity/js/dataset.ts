import figures from '../data/figures.json'
import type { Category } from './collection'

/** Every new work begins with these. */
export const shippedFigures = figures.data as unknown as readonly Category[]
