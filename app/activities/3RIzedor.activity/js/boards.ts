/** What lies on the table. The names stand in journals and messages. */
export const boards = {
  'green-board': { picture: 'images/grass_background.png', friction: 100 },
  default: { tint: '#C9C9C9', friction: 1 },
  wood: { picture: 'images/wood.png', tint: '#F0C592', friction: 0 },
} as const satisfies Record<string, Board>

export type BoardName = keyof typeof boards

export interface Board {
  picture?: string
  /** Colours the picture, or the bare floor. */
  tint?: string
  friction: number
}

export const isBoard = (value: unknown): value is BoardName =>
  typeof value === 'string' && Object.hasOwn(boards, value)
