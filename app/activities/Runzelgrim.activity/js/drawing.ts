import type { Surface } from 'vorla-web/kit/surface'
import { bar, sizeOf } from './field'
import type { Hunt } from './hunt'

const picture = (name: string) => Object.assign(new Image(), { src: `images/${name}.png` })

const lakes = Array.from({ length: 4 }, (_, number) => picture(`lago${number}`))
const foxes = Array.from({ length: 12 }, (_, number) => picture(`zeek${number}`))

/** Settles when the hunt can be drawn whole; a picture that can't be had stays away. */
export const picturesAreThere = (): Promise<unknown> =>
  Promise.allSettled([
    document.fonts.load('40px VeraBd'),
    ...[...lakes, ...foxes].map((image) => image.decode()),
  ])

/** The bar and the grass lie behind the canvas, as its background. */
export function drawHunt({ context, width, height }: Surface, hunt: Hunt): void {
  const fox = sizeOf('fox', hunt.field)
  const lake = sizeOf('lake', hunt.field)
  const letter = sizeOf('letter', hunt.field).height
  const middle = (bar * height) / 2
  const draw = (image: HTMLImageElement, x: number, y: number, size: { width: number; height: number }) => {
    if (image.naturalWidth > 0) context.drawImage(image, x, y, size.width, size.height)
  }

  for (const { x, y, j } of hunt.lakes) draw(lakes[j]!, x, y, lake)

  context.textBaseline = 'top'
  context.lineJoin = 'round'
  const write = (text: string, x: number, y: number, size: number, fill: string, outline: string) => {
    context.font = `${size}px VeraBd`
    context.lineWidth = size / 10
    context.strokeStyle = outline
    context.fillStyle = fill
    context.strokeText(text, x, y)
    context.fillText(text, x, y)
  }
  for (const { x, y, letter: character } of hunt.letters)
    write(visible(character), x, y, letter, 'white', 'black')

  // The button that ends the full screen has the corner.
  const edge = Math.min(0.95 * width, width - 56)
  for (let life = 1; life <= hunt.lives; life++)
    draw(foxes[0]!, edge - life * fox.width, middle - fox.height / 2, fox)

  // A long word gets smaller, so that it leaves the lives their place.
  const word = visible(hunt.word)
  const missing = visible(hunt.letters.map(({ letter }) => letter).join(''))
  context.font = `${letter}px VeraBd`
  const room = edge - 3 * fox.width - 30
  const size = letter * Math.min(1, room / context.measureText(word).width)
  write(word, 15, middle - size / 2, size, 'black', 'white')

  // The found letters are painted over: in an Arabic word all letters join, and the first stands at the right.
  const whole = context.measureText(word).width
  const found = whole - context.measureText(missing).width
  if (found > 0) {
    const fromRight = /\p{Script=Arabic}/u.test(word)
    context.save()
    context.beginPath()
    context.rect(fromRight ? 15 + whole - found : 0, 0, fromRight ? width : 15 + found, 2 * middle)
    context.clip()
    write(word, 15, middle - size / 2, size, 'white', 'black')
    context.restore()
  }
  draw(foxes[hunt.frameNo]!, hunt.x, hunt.y, fox)
}

/** A blank has to be found like any other letter. */
const visible = (text: string) => text.replaceAll(/\s/g, '␣')
