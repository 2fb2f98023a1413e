/** What the pages of one origin keep under a key: small and at once. */
export const localStorage = {
  /** Whether this browser lets the page keep anything. */
  get test(): boolean {
    return store() !== null
  },

  load(callback?: () => void): void {
    callback?.()
  },

  /** Null when there is nothing, or nothing that can be read. */
  getValue<T>(key: string): T | null {
    try {
      return JSON.parse(store()?.getItem(key) ?? 'null')
    } catch {
      return null
    }
  },

  /** False when the store is full or missing. */
  setValue(key: string, value: unknown): boolean {
    const target = store()
    if (!target) return false
    try {
      target.setItem(key, JSON.stringify(value) ?? 'null')
      return true
    } catch {
      console.log('ERROR: Unable to update local storage')
      return false
    }
  },

  removeValue(key: string): void {
    store()?.removeItem(key)
  },

  getAll(): Record<string, unknown> | null {
    const target = store()
    return target && Object.fromEntries(Object.keys(target).map((key) => [key, this.getValue(key)]))
  },

  /** Every key that begins so, in the order of the store. */
  keys(prefix: string): string[] {
    return Object.keys(store() ?? {}).filter((key) => key.startsWith(prefix))
  },
}

// Only asking for it already fails where cookies are forbidden.
function store(): Storage | null {
  try {
    return globalThis.localStorage ?? null
  } catch {
    return null
  }
}
