/** Always the same numbers, so that a picture changes only when its drawing does. */
function dice(seed: number): (least: number, most: number) => number {
  // The seed must not be 0, or each roll would give `least`. State stays below 2^31, so the
  // product stays below 2^53 and exact.
  let state = seed
  return (least, most) => {
    state = (state * 48271) % 2147483647
    // Rounded to tenths: with seed 7 the first state is 337897, so the first roll from 0 to 800 is
    // 0.126, given as 0.1.
    return Math.round((least + (state / 2147483647) * (most - least)) * 10) / 10
  }
}

const square = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 800">${content}</svg>`

/** A meadow from above: patches, tufts and a few flowers. The board darkens it. */
function meadow(): string {
  // Patches, tufts and flowers take their numbers from this one row in turn, so one patch more
  // moves all that is drawn after it.
  const some = dice(7)
  const many = (count: number, draw: () => string) => Array.from({ length: count }, draw).join('')
  const patch = () =>
    `<ellipse cx="${some(0, 800)}" cy="${some(0, 800)}" rx="${some(60, 130)}" ry="${some(40, 90)}" fill="#A4E874"/>`
  const tuft = () => {
    // Kept as text and repeated, so that the three blades grow from the same point.
    const root = `M${some(0, 800)} ${some(0, 800)}`
    return `<path d="${root}l-8-13${root}v-18${root}l8-13"/>`
  }
  const flower = () => `<circle cx="${some(20, 780)}" cy="${some(20, 780)}" r="6" fill="#FFF6B0"/>`
  return square(
    `<path d="M0 0h800v800H0z" fill="#92DE62"/>${many(26, patch)}
    <g stroke="#68B93E" stroke-width="4" stroke-linecap="round">${many(260, tuft)}</g>${many(34, flower)}`,
  )
}

/** Five planks with their grain, light: the board darkens them. */
function planks(): string {
  const some = dice(11)
  const plank = (_: unknown, index: number) => {
    const top = index * 160
    // The lines start 14 to 146 below the top of a plank 160 high.
    const grain = Array.from({ length: 7 }, (_, line) => {
      const y = top + 14 + line * 22
      return `<path d="M0 ${y}C${some(150, 250)} ${y + some(-12, 12)} ${some(350, 450)} ${y + some(-12, 12)} 800 ${y + some(-6, 6)}"/>`
    })
    const [x, y] = [some(100, 700), top + some(55, 105)]
    const knot = [26, 17, 8].map((r) => `<ellipse cx="${x}" cy="${y}" rx="${r * 1.7}" ry="${r}"/>`)
    const shade = ['#FFEBCB', '#F5DDB8', '#FBE5C3', '#F0D6AE', '#F8E1BD'][index]
    // The grain gets `fill="none"`, or its curves would be filled like the knots.
    return `<path d="M0 ${top}h800v160H0z" fill="${shade}"/>
      <g fill="${shade}" stroke="#D3B588" stroke-width="3">${grain.join('').replaceAll('/>', ' fill="none"/>')}${knot.join('')}</g>
      <path d="M0 ${top}h800M${some(150, 650)} ${top}v160" stroke="#A17C4E" stroke-width="5"/>`
  }
  return square(Array.from({ length: 5 }, plank).join(''))
}

export const grass = meadow()
export const wood = planks()
