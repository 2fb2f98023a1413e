import cytoscape, { type ElementDefinition, type StylesheetJson } from 'cytoscape'
import { closedPalette } from '../graphics/palette'
import { followBesideHand, type Tap } from './besidehand'
import { middle, pressWithKeys } from './keys'
import type { Things } from './steps'

export interface Place {
  x: number
  y: number
}

/** Where the board lies under the window: a place on it is seen at pan + zoom × place. */
export interface Look {
  pan: Place
  zoom: number
}

type Box = [left: number, top: number, right: number, bottom: number]

export interface BoardViewOptions<T> {
  style: StylesheetJson
  /** How a thing is drawn: a box has a position, a line has `source` and `target` in its data. */
  draw(id: string, thing: T): Pick<ElementDefinition, 'data' | 'position'>
  /** What the board holds, for who can't see it; null for what needs no words. */
  name(thing: T): string | null
  /** A press on a thing, or on the empty board. */
  onPress(id: string | null, place: Place): void
  /** What else belongs to the board, such as a picture beneath: [left, top, right, bottom]. */
  beneath?(): Box | null
  onGrab?(id: string): void
  onMoved(id: string, place: Place): void
  /** `resized`: the window has another size, or the keyboard of a tablet has come up; she has moved nothing. */
  onLook?(look: Look, resized: boolean): void
  /** The zoom of a new board, 1 unless told: small things are seen from nearer. */
  nearness?: number
}

export interface BoardView<T> {
  readonly look: Look
  /** The middle of what is seen now. */
  readonly middle: Place
  /** `marked` is the thing that the child works on: it has the class of that name. */
  show(things: Things<T>, marked: string | null): void
  /** For a board that comes from another screen: everything on it can be seen, as before if it has room. */
  lookAtAll(): void
  zoom(way: Zoom): void
  /** Everything on the board as PNG, `scale` times as large, and where its corner lies; null without things. */
  picture(background?: string): { url: string; left: number; top: number; scale: number } | null
}

export type Zoom = 'out' | 'in' | 'all' | 'middle'

const least = 0.25
const most = 4
const zoomStep = 0.25
const margin = 40
/** Two things don't become giants: so much larger than at first. */
const largestAll = 1.5
const doublePress = 350
/** Pixels of a picture for each one of the board, and a side at the very most. */
const finest = 2
const largestPicture = 6000

/** Where the keyboard is. */
const reached: StylesheetJson = [
  { selector: '.reached', style: { 'outline-width': 4, 'outline-offset': 4, 'outline-color': '#1a73e8' } },
]

/** A board without edges, moved with one finger, zoomed with two or the wheel. */
export function boardView<T extends object>(
  container: HTMLElement,
  options: BoardViewOptions<T>,
): BoardView<T> {
  const { style, draw, name, onPress, beneath, onGrab, onMoved, onLook, nearness = 1 } = options
  const cy = cytoscape({
    container,
    style: [...style, ...reached],
    layout: { name: 'preset', fit: false },
    zoom: nearness,
    minZoom: least,
    maxZoom: most,
    autounselectify: true,
    boxSelectionEnabled: false,
  })
  let shown: Things<T> = new Map()
  let shownMark: string | null = null
  /** Letters are drawn once and kept: with another name of their font they are drawn anew. */
  let lettering = 0

  function drawAnew() {
    lettering++
    show(shown, shownMark, true)
  }

  const asked = new Set<string>()
  /** Safari says that a font has come only to those who ask for it. */
  function askFor(font: string) {
    if (asked.has(font)) return
    asked.add(font)
    // Polish, Igbo and Yoruba letters come in files of their own.
    document.fonts.load(font, 'aąạ').then(drawAnew, () => {})
  }

  const look = (): Look => ({ pan: { ...cy.pan() }, zoom: cy.zoom() })

  function drawn(id: string, thing: T) {
    const { data, position } = draw(id, thing)
    if (data['font']) askFor(`${data['slant'] ?? ''} ${data['weight'] ?? ''} 16px "${data['font']}"`)
    const font = data['font'] && `${data['font']}, letters-${lettering}`
    return { data: { ...data, id, ...(font && { font }) }, position }
  }

  function show(things: Things<T>, marked: string | null, anew = false) {
    cy.batch(() => {
      for (const id of shown.keys()) if (!things.has(id)) cy.getElementById(id).remove()
      const lines: ElementDefinition[] = []
      for (const [id, thing] of things) {
        const there = cy.getElementById(id)
        const before = shown.get(id)
        if (there.nonempty() && before === thing && !anew) continue
        const { data, position } = drawn(id, thing)
        if (!position) {
          if (there.empty()) lines.push({ data })
        } else if (there.empty()) cy.add({ data, position: { ...position } })
        else {
          there.data(data)
          const old = before && draw(id, before).position
          if (old?.x !== position.x || old.y !== position.y) there.position({ ...position })
        }
      }
      const isThere = (id: string) => cy.getElementById(id).isNode()
      cy.add(lines.filter(({ data }) => isThere(data['source']) && isThere(data['target'])))
      cy.$('.marked').removeClass('marked')
      if (marked !== null) cy.getElementById(marked).addClass('marked')
    })
    shown = things
    shownMark = marked
    container.ariaLabel = [...things.values()].flatMap((thing) => name(thing) ?? []).join(', ')
  }

  function everything(): Box | null {
    const { x1, y1, x2, y2 } = cy.elements().boundingBox()
    const boxes = [cy.elements().nonempty() && ([x1, y1, x2, y2] as Box), beneath?.()].filter((box) => !!box)
    const edge = (side: number, outer: (...of: number[]) => number) =>
      outer(...boxes.map((box) => box[side]!))
    return boxes.length ? [edge(0, Math.min), edge(1, Math.min), edge(2, Math.max), edge(3, Math.max)] : null
  }

  function showAll(largest: number) {
    const box = everything()
    if (!box) return
    const [left, top, right, bottom] = box
    const [width, height] = [cy.width(), cy.height()]
    const room = Math.min((width - 2 * margin) / (right - left), (height - 2 * margin) / (bottom - top))
    const zoom = Math.max(least, Math.min(largest, room))
    const pan = { x: (width - zoom * (left + right)) / 2, y: (height - zoom * (top + bottom)) / 2 }
    cy.viewport({ zoom, pan })
  }

  // What is in the middle stays there, also on a phone that is turned.
  let size = { width: cy.width(), height: cy.height() }
  let resizing = false
  cy.on('resize', () => {
    const [x, y] = [(cy.width() - size.width) / 2, (cy.height() - size.height) / 2]
    size = { width: cy.width(), height: cy.height() }
    resizing = true
    if (x || y) cy.panBy({ x, y })
    resizing = false
  })

  /** The press that has closed a palette was meant for that. */
  let closing = false
  /** The field that a first press has opened; the view takes the cursor out of it with the second one. */
  let writing: Element | null = null
  container.addEventListener(
    'pointerdown',
    (press) => {
      closing = closedPalette(press)
      writing = document.activeElement
    },
    true,
  )
  let last = { at: -Infinity, x: 0, y: 0 }
  function tap({ target, position, renderedPosition: { x, y }, timeStamp: at }: Tap) {
    const twice = at - last.at < doublePress && Math.hypot(x - last.x, y - last.y) < 10
    last = { at, x, y }
    if (twice) (writing as HTMLElement | null)?.focus()
    if (twice || closing) return
    onPress(target === cy ? null : target.id(), { x: Math.round(position.x), y: Math.round(position.y) })
  }
  cy.on('tap', tap)
  followBesideHand(cy, tap)
  pressWithKeys(cy, onPress)
  let top = 0
  cy.on('grab', 'node', ({ target }) => {
    target.style('z-index', ++top) // what she holds lies above the rest
    onGrab?.(target.id())
  })
  // While she drags a thing, the ball of her hand isn't the second finger of a zoom.
  cy.on('drag', 'node', () => cy.userZoomingEnabled(false))
  container.addEventListener(
    'touchstart',
    (event) => {
      if (event.touches.length === 1) cy.userZoomingEnabled(true)
      else if (!cy.userZoomingEnabled()) event.stopPropagation()
    },
    true,
  )
  cy.on('free', 'node', ({ target }) => {
    if (cy.userZoomingEnabled()) return // it was only pressed
    cy.userZoomingEnabled(true)
    const { x, y } = target.position()
    onMoved(target.id(), { x: Math.round(x), y: Math.round(y) })
  })
  cy.on('viewport', () => onLook?.(look(), resizing))
  document.fonts.addEventListener('loadingdone', drawAnew)

  return {
    get look() {
      return look()
    },
    get middle() {
      return middle(cy)
    },
    show: (things, marked) => show(things, marked),
    lookAtAll() {
      const [left, top, right, bottom] = everything() ?? [0, 0, 0, 0]
      const seen = cy.extent()
      if (left < seen.x1 || top < seen.y1 || right > seen.x2 || bottom > seen.y2) showAll(nearness)
    },
    zoom(way) {
      const level = cy.zoom() + (way === 'in' ? zoomStep : -zoomStep)
      if (way === 'all') showAll(largestAll * nearness)
      else if (way === 'middle') cy.center()
      else cy.zoom({ level, renderedPosition: { x: cy.width() / 2, y: cy.height() / 2 } })
    },
    picture(background) {
      if (cy.nodes().empty()) return null
      const { x1, y1, w, h } = cy.elements().boundingBox()
      const scale = Math.min(finest, largestPicture / Math.max(w, h))
      const url = cy.png({ full: true, scale, ...(background && { bg: background }) })
      return { url, left: x1, top: y1, scale }
    },
  }
}
