import { snapshotOf, restore, type Snapshot } from './snapshot'

export interface Point {
  x: number
  y: number
}

export interface Size {
  width: number
  height: number
}

export interface Box extends Size {
  left: number
  top: number
}

export interface Line {
  from: Point
  to: Point
  lineWidth: number
  lineCap: 'round'
  strokeStyle: string
}

export interface Lettering {
  /** Size and family, like "25px Arial". */
  font: string
  fillStyle: string
  textAlign: 'start'
  text: string
  left: number
  /** The line that the letters stand on. */
  top: number
}

/** No screen is wider; what comes from outside may claim any size. */
const largest = 4096

/** What the child draws on. Places and sizes are in page units; pixels are as fine as the screen. */
export class Surface {
  readonly ratio = window.devicePixelRatio || 1
  readonly context: CanvasRenderingContext2D
  /** Whether anything was drawn that isn’t in the journal: looking at a picture doesn’t store it again. */
  touched = true

  constructor(readonly canvas: HTMLCanvasElement) {
    // Every stroke is compared with the one before, so the pixels must be near.
    this.context = canvas.getContext('2d', { willReadFrequently: true })!
    this.setSize(...this.pixelsFor(this.room))
  }

  /** What the window shows of the board, in page units. */
  get room(): Size {
    const { top } = this.canvas.getBoundingClientRect()
    return { width: window.innerWidth, height: window.innerHeight - top }
  }

  /** Takes the room that a larger window has. A smaller one hides a part of the picture, and loses none. */
  fillWindow(): void {
    this.makeRoom(this.room)
  }

  /** Keeps room for what is drawn in a larger window; in steps, since a line comes in many pieces. */
  reach(x: number, y: number): void {
    this.makeRoom({ width: Math.ceil(x / 256) * 256, height: Math.ceil(y / 256) * 256 })
  }

  private makeRoom(size: Size) {
    const { canvas, touched } = this
    const [width, height] = this.pixelsFor(size)
    if (width <= canvas.width && height <= canvas.height) return
    const picture = this.pixels()
    this.setSize(Math.max(width, canvas.width), Math.max(height, canvas.height))
    this.clear()
    this.setPixels(picture)
    this.touched = touched
  }

  private pixelsFor({ width, height }: Size): [width: number, height: number] {
    return [
      Math.round(Math.min(width, largest) * this.ratio),
      Math.round(Math.min(height, largest) * this.ratio),
    ]
  }

  private setSize(width: number, height: number) {
    const { canvas, ratio } = this
    canvas.width = width
    canvas.height = height
    canvas.style.width = `${this.width}px`
    canvas.style.height = `${this.height}px`
    this.context.scale(ratio, ratio)
  }

  get width(): number {
    return this.canvas.width / this.ratio
  }

  get height(): number {
    return this.canvas.height / this.ratio
  }

  /** White, never transparent. */
  clear(): void {
    this.touched = true
    this.context.fillStyle = '#ffffff'
    this.context.fillRect(0, 0, this.width, this.height)
  }

  line({ from, to, lineWidth, lineCap, strokeStyle }: Line): void {
    this.touched = true
    Object.assign(this.context, { lineWidth, lineCap, strokeStyle })
    this.context.beginPath()
    this.context.moveTo(from.x, from.y)
    this.context.lineTo(to.x, to.y)
    this.context.stroke()
  }

  text({ font, fillStyle, textAlign, text, left, top }: Lettering): void {
    this.touched = true
    Object.assign(this.context, { font, fillStyle, textAlign, direction: 'ltr' })
    this.context.fillText(text, left, top)
  }

  picture(image: CanvasImageSource, { left, top, width, height }: Box): void {
    this.touched = true
    this.context.imageSmoothingQuality = 'high'
    this.context.drawImage(image, left, top, width, height)
  }

  /** Leaves nothing but the picture, on a transparent or a white ground. One of a larger window isn’t cut. */
  replace(image: CanvasImageSource, box: Box, ground: 'transparent' | 'white'): void {
    this.makeRoom(box)
    if (ground === 'white') this.clear()
    else this.context.clearRect(0, 0, this.width, this.height)
    this.picture(image, box)
  }

  pixels(): ImageData {
    return this.context.getImageData(0, 0, this.canvas.width, this.canvas.height)
  }

  setPixels(pixels: ImageData): void {
    this.touched = true
    this.context.putImageData(pixels, 0, 0)
  }

  snapshot(before?: Snapshot): Snapshot {
    return snapshotOf(this.pixels(), before)
  }

  goTo(snapshot: Snapshot): void {
    this.clear()
    restore(snapshot, this.context)
  }

  /** All of the picture, or a piece of it, as PNG. */
  toDataURL(piece?: Box): string {
    if (!piece) return this.canvas.toDataURL('image/png')
    const [left, top, width, height] = [piece.left, piece.top, piece.width, piece.height].map((length) =>
      Math.round(length * this.ratio),
    ) as [number, number, number, number]
    const copy = document.createElement('canvas')
    copy.width = width
    copy.height = height
    const context = copy.getContext('2d')!
    // A drawing has no ground of its own; a piece of it covers what it is pasted on.
    context.fillStyle = '#ffffff'
    context.fillRect(0, 0, width, height)
    context.drawImage(this.canvas, left, top, width, height, 0, 0, width, height)
    return copy.toDataURL('image/png')
  }
}

/** A picture that is ready to be drawn; rejects when the address holds none. */
export async function imageOf(address: string): Promise<HTMLImageElement> {
  const image = new Image()
  image.src = address
  await image.decode()
  return image
}
