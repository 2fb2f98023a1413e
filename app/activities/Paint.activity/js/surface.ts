import { addChanges, restore, snapshotOf, squaresUnder, whiteBoard, type Snapshot } from './snapshot'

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
  private made: CanvasRenderingContext2D | null = null
  /** Whether anything was drawn that isn’t in the journal: looking at a picture doesn’t store it again. */
  touched = true
  /** Whether others draw too: what reaches beyond this window lies within theirs. */
  isShared = false
  /** The last state that was recorded or gone to, and the squares that were drawn on since. */
  private recorded: Snapshot
  private readonly drawnOn = new Set<number>()

  constructor(readonly canvas: HTMLCanvasElement) {
    this.setSize(...this.pixelsFor(this.room))
    this.recorded = whiteBoard(canvas)
  }

  /** Made when it is first needed: from then on each picture of the page takes longer, also the first view. */
  get context(): CanvasRenderingContext2D {
    if (this.made) return this.made
    // Every stroke is recorded, so the pixels must be near.
    this.made = this.canvas.getContext('2d', { willReadFrequently: true })!
    this.made.scale(this.ratio, this.ratio)
    this.made.fillStyle = '#ffffff'
    this.made.fillRect(0, 0, this.width, this.height)
    return this.made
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

  /** Keeps room for what lies in a larger window; in steps, since a line comes in many pieces. */
  private reach(x: number, y: number) {
    if (x < this.width + 1 && y < this.height + 1) return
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
    this.made?.scale(ratio, ratio)
  }

  get width(): number {
    return this.canvas.width / this.ratio
  }

  get height(): number {
    return this.canvas.height / this.ratio
  }

  private touch({ left, top, width, height }: Box) {
    this.touched = true
    const { ratio, canvas, drawnOn } = this
    const [x, y] = [Math.min(left, left + width), Math.min(top, top + height)].map((from) => from * ratio - 2)
    const box = {
      left: x!,
      top: y!,
      width: Math.abs(width) * ratio + 4,
      height: Math.abs(height) * ratio + 4,
    }
    for (const square of squaresUnder(canvas, box)) drawnOn.add(square)
  }

  /** A thing will lie there. */
  private occupy(box: Box) {
    const { left, top, width, height } = box
    if (this.isShared) this.reach(Math.max(left, left + width), Math.max(top, top + height))
    this.touch(box)
  }

  private get whole(): Box {
    return { left: 0, top: 0, width: this.width, height: this.height }
  }

  /** White, never transparent. */
  clear(): void {
    this.touch(this.whole)
    this.context.fillStyle = '#ffffff'
    this.context.fillRect(0, 0, this.width, this.height)
  }

  line({ from, to, lineWidth, lineCap, strokeStyle }: Line): void {
    const edge = lineWidth / 2
    this.occupy({
      left: Math.min(from.x, to.x) - edge,
      top: Math.min(from.y, to.y) - edge,
      width: Math.abs(to.x - from.x) + lineWidth,
      height: Math.abs(to.y - from.y) + lineWidth,
    })
    Object.assign(this.context, { lineWidth, lineCap, strokeStyle })
    this.context.beginPath()
    this.context.moveTo(from.x, from.y)
    this.context.lineTo(to.x, to.y)
    this.context.stroke()
  }

  text({ font, fillStyle, textAlign, text, left, top }: Lettering): void {
    const style = { font, fillStyle, textAlign, direction: 'ltr' }
    const letters = Object.assign(this.context, style).measureText(text)
    this.occupy({
      left: left - letters.actualBoundingBoxLeft,
      top: top - letters.actualBoundingBoxAscent,
      width: letters.actualBoundingBoxLeft + letters.actualBoundingBoxRight,
      height: letters.actualBoundingBoxAscent + letters.actualBoundingBoxDescent,
    })
    Object.assign(this.context, style).fillText(text, left, top) // more room has cleared it
  }

  picture(image: CanvasImageSource, box: Box): void {
    const { left, top, width, height } = box
    this.occupy(box)
    this.context.imageSmoothingQuality = 'high'
    this.context.drawImage(image, left, top, width, height)
  }

  /** Leaves nothing but the picture, on a white ground. One of a larger window isn’t cut. */
  replace(image: CanvasImageSource, box: Box): void {
    this.makeRoom(box)
    this.clear()
    this.picture(image, box)
  }

  pixels(): ImageData {
    return this.context.getImageData(0, 0, this.canvas.width, this.canvas.height)
  }

  /** Puts changed pixels back; `rows` tells where they have changed, if not everywhere. */
  setPixels(pixels: ImageData, rows = { top: 0, height: pixels.height }): void {
    const { ratio } = this
    this.touch({ ...this.whole, top: rows.top / ratio, height: rows.height / ratio })
    this.context.putImageData(pixels, 0, 0, 0, rows.top, pixels.width, rows.height)
  }

  /** The state to come back to; the same as before when nothing looks different. */
  snapshot(): Snapshot {
    if (this.drawnOn.size > 0) this.recorded = snapshotOf(this.context, this.recorded, this.drawnOn)
    this.drawnOn.clear()
    return this.recorded
  }

  goTo(state: Snapshot): void {
    const { width, height } = this.canvas
    if (state.width < width || state.height < height) this.clear() // a state of a smaller window
    restore(this.context, state, this.recorded, this.drawnOn)
    this.recorded = state
    this.drawnOn.clear()
    this.touched = true
  }

  /** Changes what was changed between two states, and nothing else. */
  repeat(before: Snapshot, after: Snapshot): void {
    this.touch(this.whole)
    addChanges(this.context, before, after)
  }

  /** What was changed between two states, as PNG without a ground. */
  changes(before: Snapshot, after: Snapshot): string {
    const canvas = document.createElement('canvas')
    canvas.width = after.width
    canvas.height = after.height
    addChanges(canvas.getContext('2d')!, before, after)
    return canvas.toDataURL('image/png')
  }

  /** All of the picture, or a piece of it, as PNG. */
  toDataURL(piece?: Box): string {
    if (!piece) return this.context.canvas.toDataURL('image/png')
    const [left, top, width, height] = [piece.left, piece.top, piece.width, piece.height].map((length) =>
      Math.round(length * this.ratio),
    ) as [number, number, number, number]
    const copy = document.createElement('canvas')
    copy.width = width
    copy.height = height
    const context = copy.getContext('2d')!
    // Beyond the edge is white paper too.
    context.fillStyle = '#ffffff'
    context.fillRect(0, 0, width, height)
    context.drawImage(this.context.canvas, left, top, width, height, 0, 0, width, height)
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
