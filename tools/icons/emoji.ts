import { createRequire } from 'node:module'

interface Set {
  icons: Record<string, { body: string }>
}

/** A picture in its own many colours, for things that a child looks at rather than presses. */
export function emoji(name: string): string {
  const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as Set
  const found = icons[name]
  if (!found) {
    const near = Object.keys(icons).filter((other) => other.includes(name))
    throw new Error(`There is no emoji "${name}". ${near.join(', ')}`)
  }
  return `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 32 32">${found.body}</svg>\n`
}
