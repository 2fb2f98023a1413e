import { fields, isList, isNumber, isText, isWhole } from 'vorla-web/kit/checks'

/** How the lights look and blink. Journals and messages hold it as it is. */
export interface Design {
  /** Names of pictures that the lights repeat; none: all that there are. */
  pattern: string[]
  /** Places in the colour table that each light goes through; −1: any. None: the whole table. */
  colors: number[]
  /** Width of a light in pixels. */
  size: number
  /** Milliseconds from one colour to the next. */
  blinkTime: number
  /** What stands across the lights. */
  message: string
  messageStyle: MessageStyle
}

export interface MessageStyle {
  /** As "#rrggbb". */
  color: string
  fontWeight: 'bold' | 'normal'
  fontStyle: 'italic' | 'normal'
  /** In points. */
  size: number
}

/** What somebody has changed, and nothing beside it. */
export type Change = Partial<Omit<Design, 'messageStyle'>> & { messageStyle?: Partial<MessageStyle> }

/** A light or letter can be so small and so large. */
export const sizes = { least: 30, most: 90, usual: 80 }
export const letterSizes = { least: 24, most: 100 }
export const blinkTimes = { least: 500, most: 1500 }
export const longestMessage = 500
const longestSequence = 5000

const template = (
  name: string,
  image: string,
  design: Omit<Design, 'messageStyle'>,
  [color, size, fontWeight, fontStyle]: [string, number, 'bold' | 'normal', 'italic' | 'normal'],
) => ({ name, image, design: { ...design, messageStyle: { color, size, fontWeight, fontStyle } } })

/** The first one waits on a new page. */
export const templates = [
  template(
    'Colors',
    'colors.png',
    { pattern: [], colors: [-1], size: sizes.usual, blinkTime: 1500, message: '' },
    ['#ff0000', 60, 'bold', 'normal'],
  ),
  template(
    'Blue Moon',
    'bluemoon.png',
    {
      pattern: ['org.kestwold.Runzelgrim', 'org.kestwold.moon'],
      colors: [124, 120, 122, 123, 121],
      size: 60,
      blinkTime: 1000,
      message: 'Blue Moon',
    },
    ['#00008b', 100, 'normal', 'italic'],
  ),
  template(
    'Merry Christmas',
    'merrychristmas.png',
    {
      pattern: ['org.brenmoor.VivuZararo'],
      colors: [83, 82, 256, 23, 22, 256],
      size: 60,
      blinkTime: 1000,
      message: 'Merry\nChristmas',
    },
    ['#ff0000', 80, 'bold', 'normal'],
  ),
  template(
    'Happy New Year',
    'happynewyear.png',
    {
      pattern: ['com.fennoway.yeffeditor'],
      colors: [],
      size: 60,
      blinkTime: 1000,
      message: 'Happy\nNew Year!',
    },
    ['#000000', 80, 'normal', 'normal'],
  ),
]

export const firstDesign: Design = templates[0]!.design

/** A design from a journal or another child; null for anything else. */
export function readDesign(value: unknown): Design | null {
  const { pattern, colors, size, blinkTime, message, messageStyle } = fields(value)
  const style = readStyle(messageStyle)
  return style &&
    isList(pattern, longestSequence, isName) &&
    isList(colors, longestSequence, isPlace) &&
    isNumber(size, sizes.least, sizes.most) &&
    isNumber(blinkTime, blinkTimes.least, blinkTimes.most) &&
    isText(message, longestMessage)
    ? { pattern, colors, size, blinkTime, message, messageStyle: style }
    : null
}

/** As it was when the change makes no design. */
export const withChange = (design: Design, { messageStyle, ...rest }: Change): Design =>
  readDesign({ ...design, ...rest, messageStyle: { ...design.messageStyle, ...messageStyle } }) ?? design

function readStyle(value: unknown): MessageStyle | null {
  const { color, fontWeight, fontStyle, size } = fields(value)
  if (!isText(color, 7) || !/^#[\da-f]{6}$/i.test(color)) return null
  if (!isNumber(size, letterSizes.least, letterSizes.most)) return null
  return {
    color,
    size,
    fontWeight: fontWeight === 'bold' ? 'bold' : 'normal',
    fontStyle: fontStyle === 'italic' ? 'italic' : 'normal',
  }
}

const isName = (value: unknown) => isText(value, 200)
const isPlace = (value: unknown) => isWhole(value, -1, 1024)
