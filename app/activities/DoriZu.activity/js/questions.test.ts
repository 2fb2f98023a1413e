/*
 * Draws many random questions for each mission and works out every answer again from its tag
 * alone.
 */
import { expect, it } from 'vitest'
import { missions } from './missions'

/** What a child would say who calculates: "10+?=20" asks for the middle. */
function calculated(tag: string): number {
  // "10+?=20" gives 10, NaN and 20, hence 20 - 10; a lone "7" leaves y undefined.
  const [x, y, sum] = tag.split(/[+\-=]/).map(Number)
  if (sum !== undefined) return sum - x!
  return tag.includes('-') ? x! - y! : x! + (y ?? 0)
}

it.each(missions)('$id asks only what can be answered with the keypad', ({ asks }) => {
  const seen = new Set<string>()
  for (let draw = 0; draw < 2000; draw++) {
    const { tag, result } = asks((count) => Math.floor(Math.random() * count))
    expect(result, tag).toBe(calculated(tag))
    expect(result).toBeGreaterThanOrEqual(0)
    expect(result).toBeLessThan(1000)
    seen.add(tag)
  }
  // The smallest choice is that of sum(1, 3), with 3 * 3 = 9 tags.
  expect(seen.size).toBeGreaterThanOrEqual(9)
})
