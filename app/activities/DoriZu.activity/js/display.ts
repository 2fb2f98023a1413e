/** What the child has typed: always three characters, blanks in front. */
export const emptyDisplay = '   '

/** Digits push each other out at the left; a minus begins anew. */
export const typed = (shown: string, key: string): string =>
  key === '-' ? '  -' : (shown + key).slice(-emptyDisplay.length)

/** Null when there is no digit yet. */
export const numberOn = (shown: string): number | null => (/\d/.test(shown) ? Number(shown.trim()) : null)
