import { pack, unpack, unpackMessage } from 'vorla-web/kit/packing'
import { fonts } from './modes/text'
import { stamps, type Colours } from './stamps'
import type { Box, Lettering, Line } from './surface'

export interface Picture {
  width: number
  height: number
  /** PNG, as a data address. */
  src: string
}

/** What the children of a shared board tell each other. */
export type Content =
  | { action: 'path'; data: Line }
  | { action: 'text'; data: Lettering }
  | { action: 'drawImage'; data: { src: string; isMend?: boolean } & Box }
  | { action: 'drawStamp'; data: { stampBase: string; color: Colours } & Box }
  | { action: 'toDataURL' | 'entranceToDataURL'; data: Picture }
  | { action: 'clearCanvas' | 'saveCanvas' }
  | { action: `${typeof request}${string}` }

/** Followed by the network id of who is asked for the picture. */
export const request = 'entranceToDataURLRequest '

/** Pictures of the whole board travel and are stored as compressed text. */
export const compress = (picture: Picture): Picture => ({ ...picture, src: pack(picture.src) })

/** The picture in a stored record, or with `unpackMessage` in a received one; null when it holds none. */
export function decompress(value: unknown, open = unpack): Picture | null {
  const { width, height, src } = fields(value)
  const picture = typeof src === 'string' ? open(src) : null
  return isSize(width) && isSize(height) && isPng(picture) ? { width, height, src: picture } : null
}

/** The form in which a content goes out. */
export const packed = (content: Content): object =>
  content.action === 'toDataURL' || content.action === 'entranceToDataURL'
    ? { ...content, data: compress((content as { data: Picture }).data) }
    : content

/** What another child has sent, if it is something that a board can do. */
export function unpacked(value: unknown): Content | null {
  const { action, data } = fields(value)
  if (typeof action !== 'string') return null
  if (action === 'clearCanvas' || action === 'saveCanvas') return { action }
  if (action.startsWith(request)) return { action: action as `${typeof request}${string}` }
  if (action === 'toDataURL' || action === 'entranceToDataURL') {
    const picture = decompress(data, unpackMessage)
    return picture && { action, data: picture }
  }
  const check = Object.hasOwn(checks, action) && checks[action as keyof typeof checks]
  return check && check(fields(data)) ? ({ action, data } as Content) : null
}

type Fields = Record<string, unknown>

const checks = {
  path: (data: Fields) =>
    isPoint(data.from) &&
    isPoint(data.to) &&
    isLength(data.lineWidth) &&
    data.lineWidth > 0 &&
    data.lineWidth <= 100 &&
    data.lineCap === 'round' &&
    isColour(data.strokeStyle),
  text: (data: Fields) =>
    isFont(data.font) &&
    isColour(data.fillStyle) &&
    data.textAlign === 'start' &&
    typeof data.text === 'string' &&
    data.text.length <= 1000 &&
    isLength(data.left) &&
    isLength(data.top),
  drawImage: (data: Fields) => isPng(data.src) && isBox(data),
  drawStamp: (data: Fields) =>
    stamps.some(({ stampBase }) => stampBase === data.stampBase) &&
    isColour(fields(data.color).fill) &&
    isColour(fields(data.color).stroke) &&
    isBox(data),
}

const fields = (value: unknown): Fields =>
  typeof value === 'object' && value !== null ? (value as Fields) : {}

/** Far beyond any screen. */
const farthest = 20_000

const isLength = (value: unknown): value is number => typeof value === 'number' && Math.abs(value) <= farthest
const isSize = (value: unknown): value is number => isLength(value) && value > 0
const isPoint = (value: unknown) => isLength(fields(value).x) && isLength(fields(value).y)
const isBox = ({ left, top, width, height }: Fields) =>
  isLength(left) && isLength(top) && isSize(width) && isSize(height)
const isPng = (value: unknown): value is string =>
  typeof value === 'string' && /^data:image\/png;base64,[\w+/=]+$/.test(value)
const isColour = (value: unknown) =>
  typeof value === 'string' && /^(#[\da-f]{3}|#[\da-f]{6}|rgb\((\d{1,3}, ?){2}\d{1,3}\))$/i.test(value)
const isFont = (value: unknown) => {
  const [, size, family] = /^(\d+(?:\.\d+)?)px (.+)$/.exec(String(value)) ?? []
  return Number(size) <= farthest && fonts.some((font) => font.family === family)
}
