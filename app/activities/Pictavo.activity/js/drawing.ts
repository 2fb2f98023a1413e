/*
 * Builds a box out of Konva shapes, either on a stage in the page or on a canvas of its own. Both
 * ways go through drawBackground and drawBalloon, so a box looks the same on the screen and as a
 * picture. BoxStage keeps two layers that are filled separately, while pictureOfBox puts
 * everything into one group. Only pictureOfBox waits for image and fonts itself; BoxStage draws at
 * once with what it is given.
 */
import { Group } from 'konva/lib/Group'
import { Layer } from 'konva/lib/Layer'
import { Circle } from 'konva/lib/shapes/Circle'
import { Image } from 'konva/lib/shapes/Image'
import { Path } from 'konva/lib/shapes/Path'
import { Rect } from 'konva/lib/shapes/Rect'
import { Text } from 'konva/lib/shapes/Text'
import { Stage } from 'konva/lib/Stage'
import { brokenLines, directionOf } from 'vorla-web/kit/lines'
import { tipOf, type Balloon, type Kind } from './balloon'
import { drawnSize, lineWidth, type Box, type Placed, type Size } from './comic'
import { drawnFamily, drawnStyle } from './lettering'
import { outline } from './outline'

const ink = { stroke: 'black', strokeWidth: lineWidth, lineCap: 'round' } as const

/** A box on the screen. Balloons move over a background that isn't drawn anew. */
export class BoxStage {
  private readonly stage: Stage
  private readonly background = new Layer()
  private readonly balloons = new Layer()

  constructor(container: HTMLDivElement) {
    // No shape reacts to a pointer, so Konva needn't look for the one that was hit.
    this.stage = new Stage({ container, listening: false })
    this.stage.add(this.background, this.balloons)
  }

  /**
   * Sets the size of the stage for both layers, so a new surface has to come through here;
   * showBalloons keeps the old size.
   */
  showBackground(placed: Placed | null, image: HTMLImageElement | null, surface: Size): void {
    this.stage.size(surface)
    this.background.destroyChildren()
    this.background.add(drawBackground(placed, image, surface))
  }

  showBalloons(balloons: readonly Balloon[]): void {
    this.balloons.destroyChildren()
    for (const balloon of balloons) this.balloons.add(drawBalloon(balloon))
  }

  close(): void {
    this.stage.destroy()
  }
}

/** Everything that lies behind the balloons. */
function drawBackground(placed: Placed | null, image: HTMLImageElement | null, surface: Size): Group {
  const inside = {
    x: lineWidth,
    y: lineWidth,
    width: surface.width - 2 * lineWidth,
    height: surface.height - 2 * lineWidth,
  }
  // Clips the picture but not the line, which is drawn along the edge of this area and lies half
  // outside it.
  const paper = new Group({ clip: inside })
  paper.add(new Rect({ ...inside, fill: 'white' }))
  if (placed && image) {
    // The placed size is only a limit: a picture of 400 by 200 placed in 400 by 300 is drawn 400
    // by 200.
    const size = drawnSize(placed, { width: image.naturalWidth, height: image.naturalHeight })
    paper.add(new Image({ image, x: lineWidth + placed.x, y: lineWidth + placed.y, ...size }))
  }
  return new Group().add(paper, new Rect({ ...inside, ...ink, lineJoin: 'round' }))
}

function drawBalloon(balloon: Balloon): Group {
  const { kind, whispered } = balloon
  // Round ends would close the gaps between the dashes.
  const line = whispered ? { ...ink, dash: [3, 3], lineCap: 'butt' as const } : ink
  const drawing = new Group().add(new Path({ data: outline(balloon), fill: 'white', ...line }))
  // The outline of a cloud has no tail. These circles stand for it, the smaller one at the tip.
  if (kind === 'CLOUD') {
    drawing.add(new Circle({ ...tipOf(balloon, 0.5), radius: 7, fill: 'white', ...ink }))
    drawing.add(new Circle({ ...tipOf(balloon), radius: 5, fill: 'white', ...ink }))
  }
  return drawing.add(drawText(balloon))
}

/** How much of its width a balloon has for lines: towards its top and bottom it gets narrower. */
const room: Partial<Record<Kind, number>> = { GLOBE: 0.7, CLOUD: 0.6, EXCLAMATION: 0.6 }

/**
 * A balloon's x and y are its middle and its width is half of what is drawn, but Konva places a
 * text by its upper left corner.
 */
function drawText({ kind, x, y, width, text, colour, font }: Balloon): Text {
  const written = new Text({
    text,
    x: x - width,
    width: 2 * width,
    align: 'center',
    direction: directionOf(text),
    fill: colour,
    fontFamily: drawnFamily(font),
    fontStyle: drawnStyle(font),
    fontSize: font.size,
  })
  const part = room[kind]
  // A globe of width 100 leaves lines of 2 * 100 * 0.7 = 140 pixels. A rectangle has no entry, and
  // Konva breaks its text at the full width.
  if (part) {
    const lines = brokenLines(text, 2 * width * part, (line) => written.measureSize(line).width)
    written.setAttrs({ text: lines.join('\n'), lineHeight: 1.15 })
  }
  // The height is known only once the lines are broken and their spacing is set.
  written.y(y - written.height() / 2)
  return written
}

/** A canvas would draw with another font until the wanted one is there. */
export const fontsFor = (balloons: readonly Balloon[]): Promise<unknown> =>
  Promise.all(
    balloons.map(({ font, text }) =>
      document.fonts.load(`${drawnStyle(font)} 16px "${drawnFamily(font)}"`, text || ' ').catch(() => []),
    ),
  )

/** A whole box as a picture, off the screen. */
export async function pictureOfBox(box: Box, surface: Size, scale = 1): Promise<HTMLCanvasElement> {
  const { placed, balloons } = box
  const [image] = await Promise.all([placed?.picture.image() ?? null, fontsFor(balloons)])
  const drawing = drawBackground(placed, image, surface).add(...balloons.map(drawBalloon))
  // The explicit area keeps the canvas as large as the surface, even where a balloon reaches
  // beyond it. A scale of 2 makes 1600 by 1200 pixels of 800 by 600.
  const canvas = drawing.toCanvas({ x: 0, y: 0, ...surface, pixelRatio: scale })
  drawing.destroy() // or Konva remembers all its shapes
  return canvas
}
