import type { PieceType } from './pieces'

export interface Theme {
  background: string
  /** A square behind each cell. */
  grid?: string
  /** One colour for the falling piece, and one for all that have landed. */
  falling?: string
  landed?: string
  /** A colour for each piece, or a picture: of a cell, or of the whole piece. */
  blocks?: Record<PieceType, string>
  pictures?: 'cell' | 'piece'
  /** Lines around each cell, and inside it at the top and the left. */
  outline?: string
  outlineWidth?: number
  highlight?: string
  /** A faint square in the middle. */
  core?: string
}

const night = { background: '#000000', grid: '#141416' }
const evening = { background: '#040304', grid: '#1A171C' }

const pictures = (folder: string): Record<PieceType, string> => ({
  line: `images/${folder}/line.png`,
  square: `images/${folder}/square.png`,
  arrow: `images/${folder}/arrow.png`,
  leftHook: `images/${folder}/leftHook.png`,
  rightHook: `images/${folder}/rightHook.png`,
  leftZag: `images/${folder}/leftZag.png`,
  rightZag: `images/${folder}/rightZag.png`,
})

const bright: Record<PieceType, string> = {
  line: '#FA1E1E',
  square: '#F1FA1E',
  arrow: '#D838CB',
  leftHook: '#42C6F0',
  rightHook: '#F5821F',
  leftZag: '#FA1E1E',
  rightZag: '#4BD838',
}

const greenish: Record<PieceType, string> = {
  line: '#88926A',
  square: '#585E44',
  arrow: '#A4AC8C',
  leftHook: '#6B7353',
  rightHook: '#6B7353',
  leftZag: '#595F45',
  rightZag: '#595F45',
}

/** In the order in which the button goes through them. */
export const themes = {
  custom: { ...evening, blocks: pictures('animals'), pictures: 'piece' },
  candy: { ...evening, blocks: pictures('sweets'), pictures: 'cell' },
  modern: { ...night, blocks: bright },
  retro: { ...night, blocks: bright, outline: '#000000', highlight: '#000000' },
  monochrome: {
    ...night,
    falling: '#FFFFFF',
    landed: '#FFFFFF',
    outline: '#000000',
    highlight: '#000000',
  },
  quorrin: { background: '#FFFFFF', falling: '#FF7B00', landed: '#000000' },
  gameboy: {
    background: '#C4CFA1',
    blocks: greenish,
    outline: '#414141',
    highlight: '#414141',
    core: '#000000',
  },
  vim: { ...night, falling: '#C2FFAE', landed: '#C2FFAE', outline: '#000000', outlineWidth: 3 },
} satisfies Record<string, Theme>

export type ThemeName = keyof typeof themes

export function themeAfter(name: ThemeName): ThemeName {
  const names = Object.keys(themes) as ThemeName[]
  return names[(names.indexOf(name) + 1) % names.length]!
}
