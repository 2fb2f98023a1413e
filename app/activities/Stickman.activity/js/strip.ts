import type { L10n } from 'vorla-web/l10n'
import { drawStickmanPreview } from './drawing'
import { boxOf, middleOf } from './figure'
import { withoutFrame, type Frames } from './frames'
import { withStickmen, type Stickman } from './scene'
import type { Playback } from './playback'
import type { Pose } from './skeleton'
import type { Stage } from './stage'

/** Pixels a side, and how much of them the longer side of a figure takes. */
const picture = 80
const figure = 40
/** From one frame to the next. */
const pace = 90

interface Cell {
  box: HTMLElement
  frame: HTMLButtonElement
  canvas: HTMLCanvasElement
  drawn: Pose | null
}

/**
 * The frames of one figure below the canvas. Its cells stay and only change, so that a press on one always
 * arrives; and only those on view are drawn, so that posing stays quick however many there are.
 */
export function showFrames(timeline: HTMLElement, stage: Stage, playback: Playback, l10n: L10n): void {
  const cells: Cell[] = []
  let active: Cell | undefined
  let asked = false

  function update() {
    asked = false
    const shown = stage.shown
    const frames: Frames = shown?.frames ?? []
    while (cells.length > frames.length) cells.pop()!.box.remove()
    while (cells.length < frames.length) cells.push(newCell(cells.length))
    timeline.classList.toggle('single', frames.length === 1)
    activate(shown && cells[shown.current])
    drawVisible()
  }

  /** Otherwise the strip stays where she has scrolled it, whatever changes. */
  function activate(cell?: Cell) {
    if (cell === active) return
    if (active) mark(active, false)
    active = cell
    if (!active) return
    mark(active, true)
    bringIntoView(active.box)
  }

  function soon() {
    if (!asked) requestAnimationFrame(update)
    asked = true
  }

  function drawVisible() {
    const frames = stage.shown?.frames ?? []
    const { scrollLeft, clientWidth } = timeline
    const first = Math.max(0, Math.floor(scrollLeft / pace) - 1)
    const last = Math.ceil((scrollLeft + clientWidth) / pace) + 1
    for (const [offset, cell] of cells.slice(first, last).entries()) {
      const pose = frames[first + offset]!
      if (cell.drawn !== pose) drawThumbnail(cell.canvas, pose)
      cell.drawn = pose
    }
  }

  function newCell(index: number): Cell {
    const box = document.createElement('div')
    box.className = 'frame-container'
    const frame = document.createElement('button')
    frame.className = 'frame'
    frame.ariaLabel = l10n.get('Frame', { number: index + 1 })
    const canvas = document.createElement('canvas')
    canvas.width = canvas.height = picture * Math.ceil(devicePixelRatio)
    frame.append(canvas)
    frame.addEventListener('click', () => change((shown) => ({ ...shown, current: index })))
    const bin = document.createElement('button')
    bin.className = 'delete-frame'
    bin.title = l10n.get('DeleteFrame')
    bin.dataset['once'] = ''
    bin.addEventListener('click', () => change((shown) => without(shown, index)))
    box.append(frame, bin)
    timeline.append(box)
    const cell = { box, frame, canvas, drawn: null }
    mark(cell, false)
    return cell
  }

  function change(next: (shown: Stickman) => Stickman) {
    playback.pause() // or the frame that she wants to change would run away
    const { scene, shown } = stage
    if (shown) stage.change(withStickmen(scene, [next(shown)]))
  }

  function bringIntoView(box: HTMLElement) {
    const { scrollLeft, clientWidth } = timeline
    const left = box.offsetLeft - timeline.offsetLeft
    if (left >= scrollLeft && left + box.offsetWidth <= scrollLeft + clientWidth) return
    const behavior = playback.playing ? 'instant' : 'smooth'
    timeline.scrollTo({ left: left + (box.offsetWidth - clientWidth) / 2, behavior })
  }

  stage.follow(soon)
  timeline.addEventListener('scroll', drawVisible)
  new ResizeObserver(drawVisible).observe(timeline)
  soon()
}

function mark({ frame }: Cell, active: boolean) {
  frame.classList.toggle('active', active)
  frame.ariaPressed = String(active)
}

function without(stickman: Stickman, index: number): Stickman {
  if (stickman.frames.length < 2) return stickman
  const frames = withoutFrame(stickman.frames, index)
  return { ...stickman, frames, current: Math.min(stickman.current, frames.length - 1) }
}

/** Which figures get the next frame: the selected one, or all of hers when none is selected. */
export const growing = (stage: Stage): Stickman[] =>
  stage.scene.stickmen.filter(
    (stickman) => stage.isMine(stickman) && [null, stickman.id].includes(stage.scene.selected),
  )

/** The new frame comes last, and begins as what is on view. */
export function addFrame(stage: Stage): void {
  const grown = growing(stage).map((stickman) => ({
    ...stickman,
    frames: [...stickman.frames, stickman.frames[stickman.current]!],
    current: stickman.frames.length,
  }))
  stage.change(withStickmen(stage.scene, grown))
}

function drawThumbnail(canvas: HTMLCanvasElement, pose: Pose) {
  const pen = canvas.getContext('2d')!
  const box = boxOf([pose])!
  const { x, y } = middleOf(box)
  const scale = figure / Math.max(box.right - box.left, box.bottom - box.top, 1)
  const fine = canvas.width / picture
  pen.setTransform(fine, 0, 0, fine, 0, 0)
  pen.clearRect(0, 0, picture, picture)
  pen.translate(picture / 2, picture / 2)
  pen.scale(scale, scale)
  pen.translate(-x, -y)
  drawStickmanPreview(pen, pose)
}
