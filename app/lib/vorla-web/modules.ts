type Module = Record<string, unknown>

const known = new Map<string, Module>()

/** Makes modules known by name, for tool items that name their palette in the markup. */
export function register(modules: Record<string, Module>): void {
  for (const [name, module] of Object.entries(modules)) known.set(plain(name), module)
}

export const find = (name: string): Module | undefined => known.get(plain(name))

/** `./js/palettes/zoom.ts`, as a build lists it, and `js/palettes/zoom` are one. */
const plain = (name: string) => name.replace(/^(\.?\/)+/, '').replace(/\.(ts|js)$/, '')
