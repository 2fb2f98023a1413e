import { mostStars, type Answer, type Kind, type Poll } from './poll'

/** How often each answer was given. */
export interface Tally {
  readonly label: string
  readonly count: number
}

/** Gives the answers their names: "No" and "Yes" in the reader's language, options, stars or words. */
export function tally(
  { typeVariable, options = [] }: Poll,
  answers: readonly Answer[],
  get: (key: string) => string,
): Tally[] {
  const timesOf = (wanted: Answer) => answers.filter((answer) => answer === wanted).length
  const counted: Record<Kind, () => Tally[]> = {
    YesNo: () => [
      { label: get('No'), count: answers.length - timesOf(true) },
      { label: get('Yes'), count: timesOf(true) },
    ],
    Rating: () =>
      Array.from({ length: mostStars }, (_, index) => ({
        label: String(index + 1),
        count: timesOf(index + 1),
      })),
    MCQ: () => options.map((label, index) => ({ label, count: timesOf(index) })),
    ImageMCQ: () => options.map((_, index) => ({ label: String(index + 1), count: timesOf(index) })),
    Text: () => words(answers),
  }
  return counted[typeVariable]()
}

/** The words between the commas, in the order in which they came first. */
function words(answers: readonly Answer[]): Tally[] {
  const counts = new Map<string, number>()
  for (const answer of answers) {
    for (const piece of String(answer).split(',')) {
      const word = piece.trim().toLowerCase()
      counts.set(word, (counts.get(word) ?? 0) + 1)
    }
  }
  return [...counts].map(([label, count]) => ({ label, count }))
}

/** Of the stars, with one decimal; null when there are none to speak of. */
export function averageRating({ typeVariable }: Poll, answers: readonly Answer[]): number | null {
  if (typeVariable !== 'Rating' || answers.length === 0) return null
  const sum = answers.reduce<number>((sum, answer) => sum + Number(answer), 0)
  return Math.round((sum / answers.length) * 10) / 10
}

const table = [
  '#ff4a70',
  '#4a5fff',
  '#4aff53',
  '#fff94a',
  '#4affed',
  '#ff4af9',
  '#ab4aff',
  '#c3ff4a',
  '#ffc180',
  '#80c6ff',
  '#5bb574',
]

/** The same answer has the same colour in the chart, its legend and all reports. */
export function colourOf(index: number): string {
  // Steps that stay away from the table's colours, and from each other.
  return table[index] ?? hex((220 + index * 67) % 360, 0.8, index % 2 ? 0.7 : 0.5)
}

/** For words in that colour: yellow letters can't be read on white. */
export function inkOf(index: number): string {
  let parts = colourOf(index)
    .match(/[\da-f]{2}/g)!
    .map((part) => parseInt(part, 16))
  while (brightness(parts) > 0.17) parts = parts.map((part) => Math.max(0, part - 1))
  return `rgb(${parts.join()})`
}

/** As the eye sees it, from 0 for black to 1 for white. */
const brightness = (parts: readonly number[]) =>
  parts.reduce((sum, part, at) => sum + [0.21, 0.72, 0.07][at]! * (part / 255) ** 2.2, 0)

/** Red, green and blue of a hue in degrees, as documents want them. */
function hex(hue: number, saturation: number, lightness: number): string {
  const reach = saturation * Math.min(lightness, 1 - lightness)
  const part = (offset: number) => {
    const place = (offset + hue / 30) % 12
    const value = lightness - reach * Math.max(-1, Math.min(place - 3, 9 - place, 1))
    return Math.round(value * 255)
      .toString(16)
      .padStart(2, '0')
  }
  return `#${part(0)}${part(8)}${part(4)}`
}
