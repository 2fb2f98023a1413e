/*
 * Translates between a comic in memory and the plain object in the journal. Reading trusts no
 * field: each is checked and replaced by a default when it doesn't fit, and only a missing, empty
 * or malformed list of boxes makes the whole comic fail. Places are read in pixels of the surface
 * they were stored for and scaled afterwards. Writing puts the keys in a fixed order, and the
 * images apart from the boxes, by name.
 */
import { fields, isList, isNumber, isRecord, isText } from 'vorla-web/kit/checks'
import { kinds, newId, outward, type Balloon, type Kind, type Side } from './balloon'
import { newBox, scaled, type Box, type Comic, type Placed, type Size } from './comic'
import { describeFont, plainFont, readColour, readFont, storedColour } from './lettering'
import { Picture } from './picture'

/** What the journal keeps. Its names and their order are those of all comics that were ever stored. */
export interface SavedComic {
  dataWithoutImages: { version: string; boxs: object[]; canvas_width: number; canvas_height: number }
  dataImages: Record<string, string>
}

/**
 * Boxes that share a picture lead to one entry in dataImages, since the name is the key. Reading
 * packed may pack a picture on the spot if that isn't done yet.
 */
export function toSaved({ version, boxes, surface }: Comic): SavedComic {
  const pictures = boxes.flatMap(({ placed }) => placed?.picture ?? [])
  return {
    dataWithoutImages: {
      version,
      boxs: boxes.map((box) => savedBox(box, surface)),
      canvas_width: surface.width,
      canvas_height: surface.height,
    },
    dataImages: Object.fromEntries(
      pictures.flatMap(({ name, packed }) => (packed === null ? [] : [[name, packed]])),
    ),
  }
}

/**
 * A box without a picture is stored with an empty name and the size of the whole surface. A placed
 * picture without a duration gives undefined, which JSON leaves out.
 */
const savedBox = ({ placed, balloons }: Box, surface: Size) => ({
  img_x: placed?.x ?? 0,
  img_y: placed?.y ?? 0,
  img_w: placed?.width ?? surface.width,
  img_h: placed?.height ?? surface.height,
  image_name: placed?.picture.name ?? '',
  slideshow_duration: placed ? placed.duration : 10,
  globes: balloons.map(savedBalloon),
})

/**
 * The conditional parts stand where their keys belong in the order. When a condition is false,
 * spreading it adds nothing, so a rectangle has no tail and only a globe has a mode.
 */
function savedBalloon(balloon: Balloon) {
  const { kind, tail, unseen } = balloon
  return {
    globe_type: kind,
    x: balloon.x,
    y: balloon.y,
    width: balloon.width,
    height: balloon.height,
    ...(kind !== 'RECTANGLE' && { point_0: tail.x, point_1: tail.y }),
    ...(kind === 'GLOBE' && { mode: balloon.whispered ? 'despacio' : 'normal' }),
    radio: unseen.radius,
    direction: balloon.side,
    ...(balloon.title && { title_globe: true }),
    text_text: balloon.text,
    text_font_description: describeFont(balloon.font),
    text_color: storedColour(balloon.colour),
    text_width: unseen.textWidth,
    text_height: unseen.textHeight,
  }
}

/** Reads a comic and makes it fit the surface; null when it is none. */
export function fromSaved(saved: unknown, surface: Size): Comic | null {
  const { dataWithoutImages, dataImages } = fields(saved)
  const { version, boxs, canvas_width: width, canvas_height: height } = fields(dataWithoutImages)
  if (!isList(boxs, 10_000, isRecord) || boxs.length === 0) return null
  // Without a usable width the places are taken as pixels of the present surface. If only the
  // height is missing, it follows from four to three: 800 gives 600.
  const own = isNumber(width, 1, 100_000)
    ? { width, height: isNumber(height, 1, 100_000) ? height : (width * 3) / 4 }
    : surface
  const pictures = picturesIn(fields(dataImages))
  const comic: Comic = {
    version: isText(version, 100) ? version : '1',
    surface: own,
    boxes: boxs.map((box) => readBox(fields(box), own, pictures)),
  }
  // Up to one percent of difference in width the comic keeps its stored surface, so that its
  // numbers stay as they were. The surface of the result can therefore differ slightly from the
  // one asked for.
  const alike = Math.abs(surface.width / own.width - 1) <= 0.01
  return alike ? comic : scaled(comic, surface)
}

/** By name; several boxes may show the same. */
function picturesIn(packed: Record<string, unknown>) {
  // Boxes with the same name get the same Picture, so its image is decoded once for all of them.
  const found = new Map<string, Picture>()
  return (name: string): Picture => {
    // A name such as "toString" would otherwise find what every object inherits.
    const text = Object.hasOwn(packed, name) ? packed[name] : null
    const picture = found.get(name) ?? Picture.fromJournal(name, typeof text === 'string' ? text : null)
    found.set(name, picture)
    return picture
  }
}

const number = (value: unknown, otherwise: number) => (isNumber(value, -1e6, 1e6) ? value : otherwise)
/**
 * Unlike a place, a size can't be zero or negative; anything below 1 gives way to the default.
 */
const length = (value: unknown, otherwise: number) => (isNumber(value, 1, 1e6) ? value : otherwise)

function readBox(box: Record<string, unknown>, surface: Size, pictureOf: (name: string) => Picture): Box {
  const { image_name: name, globes, slideshow_duration: duration } = box
  // An empty or missing name means a box without a picture. A name whose image is lost still gives
  // a placed picture, so name and place survive the next storing.
  const placed: Placed | null =
    typeof name === 'string' && name
      ? {
          picture: pictureOf(name),
          x: number(box['img_x'], 0),
          y: number(box['img_y'], 0),
          width: length(box['img_w'], surface.width),
          height: length(box['img_h'], surface.height),
          ...(typeof duration === 'number' && { duration }),
        }
      : null
  return newBox(placed, isList(globes, 10_000, isRecord) ? globes.map(readBalloon) : [])
}

function readBalloon(globe: Record<string, unknown>): Balloon {
  const {
    globe_type: type,
    direction,
    text_text: text,
    text_font_description: font,
    text_color: colour,
  } = globe
  // An unknown type becomes a globe, and only a globe can be whispered.
  const kind = kinds.includes(type as Kind) ? (type as Kind) : 'GLOBE'
  // Read first because the default width of the text depends on it: 100 gives 80.
  const width = length(globe['width'], 100)
  return {
    id: newId(),
    kind,
    whispered: kind === 'GLOBE' && globe['mode'] === 'despacio',
    x: number(globe['x'], 100),
    y: number(globe['y'], 100),
    width,
    height: length(globe['height'], 50),
    side: typeof direction === 'string' && Object.hasOwn(outward, direction) ? (direction as Side) : null,
    tail: { x: number(globe['point_0'], 0), y: number(globe['point_1'], 0) },
    title: globe['title_globe'] === true,
    text: typeof text === 'string' ? text : '',
    font: typeof font === 'string' ? readFont(font) : plainFont,
    colour: isList(colour, 3, isChannel) && colour.length === 3 ? readColour(colour) : '#000000',
    unseen: {
      radius: number(globe['radio'], 100),
      textWidth: number(globe['text_width'], width - 20),
      textHeight: number(globe['text_height'], 20),
    },
  }
}

/**
 * Both ends count. Three such channels make a colour: 17733 / 257 = 69 is "45" in hexadecimal, and
 * 69 * 257 leads back to 17733.
 */
const isChannel = (value: unknown): value is number => isNumber(value, 0, 65_535)
