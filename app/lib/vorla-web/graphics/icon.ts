import type { Pair } from '../colors'
import { appAddress } from '../env'
import { base64 } from '../kit/base64'
import { loadText } from '../kit/files'
import { cleanPair } from '../peer'
import person from './icons/person.svg?raw'

const plainForm = 'data:image/svg+xml,'
const packedForm = 'data:image/svg+xml;base64,'

export interface IconSource {
  /** Address of a drawing; a data address of a drawing that was coloured before is one too. */
  uri?: string
  /** A drawing of the library by its name, like "actions/zoom-home". */
  name?: string
  fillColor?: string
  strokeColor?: string
}

/** Gives a drawing in other colours; nothing when it can't be read. */
export function load(source: IconSource, callback: (dataUrl: string) => void): void {
  void coloured(source).then((dataUrl) => dataUrl && callback(dataUrl))
}

/** Colours the picture that an element has in its background, as often as wanted. */
export function colorize(element: HTMLElement, pair: Pair, callback?: () => void): void {
  void colorizeBackground(element, pair).then((done) => done && callback?.())
}

/** The same for pages that wait for it. */
export async function colorizeIcon(element: HTMLElement, pair: Pair): Promise<void> {
  await colorizeBackground(element, pair)
}

/** A drawing in the colours of a user, ready for an `img`; the drawing's own address if it can't be read. */
export async function generateIconWithColors(address: string, pair: Pair): Promise<string> {
  try {
    return packed(recolour(await drawingAt(address), pair.stroke, pair.fill))
  } catch {
    return address
  }
}

/** The person in the colours of a user. */
export function generateYeffLogoWithColor(pair: Pair): string
export function generateYeffLogoWithColor(stroke: string, fill: string): string
export function generateYeffLogoWithColor(first: Pair | string, fill = ''): string {
  const pair = cleanPair(typeof first === 'string' ? { stroke: first, fill } : first)
  return packed(recolour(person, pair.stroke, pair.fill))
}

/** Every colourable drawing declares its two colours as entities. */
export function recolour(drawing: string, stroke?: string, fill?: string): string {
  const declare = (text: string, entity: string, color?: string) =>
    color && /^#?[\w(),.% ]+$/.test(color)
      ? text.replace(new RegExp(`(<!ENTITY\\s+${entity}\\s+)(["'])[^"'>]*\\2`), `$1"${color}"`)
      : text
  return declare(declare(drawing, 'stroke_color', stroke), 'fill_color', fill)
}

async function coloured({ uri, name, strokeColor, fillColor }: IconSource): Promise<string | null> {
  try {
    const drawing = await drawingAt(uri ?? appAddress(`lib/vorla-web/graphics/icons/${name}.svg`))
    return plainForm + escape(recolour(drawing, strokeColor, fillColor))
  } catch (error) {
    console.log(`This icon can’t be coloured: ${error}`)
    return null
  }
}

/** One after the other for each element, so that the colours asked for last stay. */
const colouring = new WeakMap<HTMLElement, Promise<boolean>>()

function colorizeBackground(element: HTMLElement, pair: Pair): Promise<boolean> {
  const before = colouring.get(element) ?? Promise.resolve(true)
  const done = before.then(() => colorizeNow(element, pair))
  colouring.set(element, done)
  return done
}

async function colorizeNow(element: HTMLElement, pair: Pair): Promise<boolean> {
  const picture = getComputedStyle(element).backgroundImage
  const uri = /^url\("?(.*?)"?\)$/.exec(picture)?.[1]
  const dataUrl = uri && (await coloured({ uri, strokeColor: pair.stroke, fillColor: pair.fill }))
  // The page may have shown something else meanwhile.
  if (!dataUrl || getComputedStyle(element).backgroundImage !== picture) return false
  element.style.backgroundImage = `url('${dataUrl}')`
  return true
}

async function drawingAt(uri: string): Promise<string> {
  if (uri.startsWith(packedForm)) {
    const bytes = Uint8Array.from(atob(uri.slice(packedForm.length)), (char) => char.charCodeAt(0))
    return new TextDecoder().decode(bytes)
  }
  if (uri.startsWith('data')) return unescape(uri.slice(uri.indexOf(',') + 1))
  const [file, name] = uri.split('#')
  const text = await loadText(file!)
  return (name && cutOut(text, name)) || text
}

/** In the built pages, the drawings of a style sheet share a file. */
function cutOut(sheet: string, name: string): string | undefined {
  const place = new RegExp(
    `<view id="${name}"[^>]*><svg[^>]*(viewBox='.*?') style="--stroke-color:(.*?);--fill-color:(.*?)">(.*?)</svg>`,
    's',
  )
  const [found, viewBox, stroke, fill, drawing] = place.exec(sheet) ?? []
  return (
    found &&
    `<!DOCTYPE svg [<!ENTITY stroke_color "${stroke}"><!ENTITY fill_color "${fill}">]>` +
      `<svg xmlns="http://www.w3.org/2000/svg" width="55" height="55" ${viewBox} ` +
      `style="--stroke-color:&stroke_color;;--fill-color:&fill_color;">${drawing}</svg>`
  )
}

const packed = (drawing: string) => packedForm + base64(drawing)
