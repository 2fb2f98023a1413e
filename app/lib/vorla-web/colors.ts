/** The two colours that a user wears: the outline and the inside of every icon that is hers. */
export interface Pair {
  stroke: string
  fill: string
}

/** Worn by whoever has no colours yet, or none that can be used. */
export const defaultPair: Readonly<Pair> = { stroke: '#005FE4', fill: '#FF2B34' }

// Both lists go once round the colour wheel. Outlines are deep, to stand on white; insides are bright.
// prettier-ignore
const strokes = [
  '#D3001F', '#C23B00', '#A05500', '#806600', '#5A7300',
  '#1F7D00', '#007D52', '#007A7E', '#0072A3', '#005FE4',
  '#3D3BDB', '#6D28D9', '#9618C9', '#B80D9C', '#CB0063',
]
// prettier-ignore
const fills = [
  '#FF2B34', '#FF8A1F', '#FFB60A', '#FFE11A', '#C3EB1E',
  '#62D82B', '#21DB97', '#35E3DC', '#62D0FF', '#3FA2FF',
  '#8C9BFF', '#B07CFF', '#DC84FF', '#FF7FDD', '#FF6B9D',
]

// How far the inside lies from the outline on the wheel: never the same colour or the one beside it.
const distances = [6, 10, 3, 8, 12, 5, 9, 2, 7, 11, 4, 13]

/** Journals and servers keep positions in this list: its order never changes. */
export const colors: readonly Readonly<Pair>[] = distances.flatMap((distance) =>
  strokes.map((_, step) => {
    const hue = step * 4 + 9 // four hues on: each click shows a clearly different pair
    return {
      stroke: strokes[hue % strokes.length]!,
      fill: fills[(hue + distance) % fills.length]!,
    }
  }),
)

export const get = (index: number): Readonly<Pair> => colors[index]!

/** −1 for a pair that isn't in the list, and for none. */
export const findIndex = (pair?: Readonly<Pair> | null): number =>
  colors.findIndex(({ stroke, fill }) => stroke === pair?.stroke && fill === pair.fill)

export const next = (index: number): number => (index + 1) % colors.length
