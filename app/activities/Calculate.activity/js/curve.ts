type Curve = (x: number) => number
type Range = [from: number, to: number]

const samples = 1000

/**
 * Where a function has values: sqrt(x^2-4) has none between -2 and 2, and no line may lead across. Whether there
 * are gaps outside of the two ends isn't looked for.
 */
export function definedRanges(f: Curve, from: number, to: number): Range[] {
  const has = (x: number) => !Number.isNaN(f(x))
  const ranges: Range[] = []
  let begin = has(from) ? -Infinity : null
  for (let sample = 1; sample <= samples; sample++) {
    const [before, x] = [sample - 1, sample].map((step) => from + ((to - from) * step) / samples)
    if (has(x!) === (begin !== null)) continue
    if (begin === null) begin = edge(has, x!, before!)
    else {
      ranges.push([begin, edge(has, before!, x!)])
      begin = null
    }
  }
  return begin === null ? ranges : [...ranges, [begin, Infinity]]
}

/** The last place with a value on the way to one without. */
function edge(has: (x: number) => boolean, inside: number, outside: number): number {
  for (let halving = 0; halving < 40; halving++) {
    const middle = (inside + outside) / 2
    if (has(middle)) inside = middle
    else outside = middle
  }
  return inside
}
