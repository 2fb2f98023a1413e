/** The user record keeps the place of the last view in this list: its order never changes. */
export const views = ['home', 'list', 'journal', 'neighborhood'] as const

export type View = (typeof views)[number]
