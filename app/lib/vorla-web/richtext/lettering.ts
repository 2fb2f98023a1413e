interface Font {
  /** How documents name it. */
  value: string
  family: string
  /** How word processors name it. */
  office: string
  /** What stands in for it where it is missing. */
  generic: 'sans-serif' | 'serif' | 'monospace' | 'cursive'
}

export const fonts: readonly Font[] = [
  { value: 'arial', family: 'Arial', office: 'Arial', generic: 'sans-serif' },
  { value: 'comic', family: 'Comic Sans MS', office: 'Comic Sans MS', generic: 'cursive' },
  { value: 'Verdana', family: 'Verdana', office: 'Verdana', generic: 'sans-serif' },
  { value: 'Times', family: 'Times New Roman', office: 'Times New Roman', generic: 'serif' },
  { value: 'Courier', family: 'Courier New', office: 'Courier', generic: 'monospace' },
  { value: 'Lucida', family: 'Lucida Console', office: 'Lucida Grande', generic: 'monospace' },
  { value: 'Impact', family: 'Impact', office: 'Impact', generic: 'sans-serif' },
  { value: 'Georgia', family: 'Georgia', office: 'Georgia', generic: 'serif' },
]

export const sizes = [
  '16px',
  '24px',
  '32px',
  '40px',
  '48px',
  '56px',
  '64px',
  '72px',
  '80px',
  '100px',
] as const

/** The size of text that has none. */
const usual = '24px'

/** In points, as word processors count: text that has no size of its own, and headings, the largest first. */
export const usualPoints = 18
export const headingPoints = [36, 27, 21.06, 18, 14.94, 12.06]

/** The next size up; null at the largest. Text of other sizes, or of several, begins with the smallest. */
export const larger = (size: unknown = usual): string | null => sizes[position(size) + 1] ?? null

/** The next size down; null at the smallest and for other sizes. */
export const smaller = (size: unknown = usual): string | null => sizes[position(size) - 1] ?? null

/** A size in points, as word processors count; null for sizes that depend on the text around. */
export function points(size: unknown): number | null {
  const [, number, unit] = /^([\d.]+)(px|pt)$/.exec(String(size)) ?? []
  return number ? Number(number) * (unit === 'px' ? 0.75 : 1) : null
}

const position = (size: unknown) => sizes.indexOf(size as (typeof sizes)[number])
