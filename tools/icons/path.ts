export interface Subpath {
  d: string
  closed: boolean
  /** How far it gets from its start: larger shapes lie behind smaller ones. */
  reach: number
}

const numbersOf: Record<string, number> = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7, z: 0 }

/** Takes the text of a path apart where the pen is lifted. Each part starts with an absolute "M". */
export function subpaths(path: string): Subpath[] {
  const parts: Subpath[] = []
  let [x, y, startX, startY] = [0, 0, 0, 0]

  for (const [, letter, list] of path.matchAll(/([a-z])([^a-z]*)/gi)) {
    const numbers = readNumbers(list!, letter!)
    const relative = letter === letter!.toLowerCase()
    const kind = letter!.toLowerCase()
    const count = numbersOf[kind]!
    for (let at = 0; at < Math.max(numbers.length, 1); at += Math.max(count, 1)) {
      const [originX, originY] = relative ? [x, y] : [0, 0]
      const end = numbers.slice(at, at + count)
      if (kind === 'z') [x, y] = [startX, startY]
      else if (kind === 'h') x = originX + end[0]!
      else if (kind === 'v') y = originY + end[0]!
      else [x, y] = [originX + end.at(-2)!, originY + end.at(-1)!]
      if (kind === 'm' && at === 0) {
        ;[startX, startY] = [x, y]
        parts.push({ d: `M${round(x)} ${round(y)}`, closed: false, reach: 0 })
      } else {
        const part = parts.at(-1)!
        part.d += (kind === 'm' ? (relative ? 'l' : 'L') : letter) + end.join(' ')
        const distance = Math.hypot(x - startX, y - startY)
        part.closed = distance < 0.15
        part.reach = Math.max(part.reach, distance)
      }
    }
  }
  return parts
}

const round = (value: number) => Math.round(value * 1000) / 1000

/** The two flags of an arc may stand without a blank between them. */
function readNumbers(list: string, letter: string): number[] {
  const number = '[-+]?(?:\\d+\\.?\\d*|\\.\\d+)(?:e[-+]?\\d+)?'
  const gap = '[\\s,]*'
  if (letter.toLowerCase() !== 'a') return (list.match(new RegExp(number, 'g')) ?? []).map(Number)
  const arc = new RegExp(
    [number, number, number, '[01]', '[01]', number, number].map((part) => `(${part})`).join(gap),
    'g',
  )
  return [...list.matchAll(arc)].flatMap((match) => match.slice(1, 8).map(Number))
}
