import type { Point as PagePoint } from 'vorla-web/kit/pointer'
import { drawingSurface } from 'vorla-web/kit/surface'
import { drawCross, drawHandles, drawHips, drawShadow, drawStickmanSkeleton } from './drawing'
import { boxOf, moved, type Box } from './figure'
import type { Playback } from './playback'
import { poseOf, type Stickman } from './scene'
import type { Point, Pose } from './skeleton'
import type { Stage } from './stage'
import { fits, inSight, smallest, toScene, visible, zoomed, type View, type ZoomKind } from './view'

/** The scene on the canvas, as near and as large as the child wants it. */
export class Picture {
  /** As she has chosen it; a small window may show the scene smaller. */
  zoom = 1
  /** Where she has put the figures of others, on her own screen only. */
  readonly offsets = new Map<string, Point>()
  private readonly surface
  private size: { width: number; height: number }
  private view: View
  private asked = false
  private removing = false

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly stage: Stage,
    private readonly playback: Playback,
  ) {
    this.surface = drawingSurface(canvas, () => this.draw())
    const { width, height } = this.surface
    this.size = { width, height }
    this.view = { x: width / 2, y: height / 2, zoom: 1 }
    stage.follow(() => this.redraw())
  }

  /** What the child sees of the scene. */
  get visible(): Box {
    return visible(this.view, this.surface)
  }

  /** In the scene, for a place on the canvas; one beyond its edge counts as the edge. */
  placeOf({ x, y }: PagePoint): Point {
    const { width, height } = this.surface
    const within = (value: number, most: number) => Math.max(0, Math.min(most, value))
    return toScene(this.view, this.surface, { x: within(x, width), y: within(y, height) })
  }

  /** Where a figure stands on this screen. */
  seen(stickman: Stickman): Pose {
    const { x, y } = this.offsets.get(stickman.id) ?? { x: 0, y: 0 }
    return this.stage.isMine(stickman) ? poseOf(stickman) : moved(poseOf(stickman), x, y)
  }

  change(kind: ZoomKind): void {
    this.view = zoomed(this.view, this.surface, kind, this.figures)
    this.zoom = Math.max(smallest, this.view.zoom)
    this.keepInSight()
    this.redraw()
  }

  /** For a scene that has just come, or a window that has another size now. */
  showAll(): void {
    const { figures, surface, zoom } = this
    const tooSmall = zoom <= 1 && figures && !fits(zoom, surface, figures)
    this.view = tooSmall ? zoomed(this.view, surface, 'fit', figures) : { ...this.view, zoom }
    this.keepInSight()
    this.redraw()
  }

  /** Whether a press takes a figure away: then each of hers wears a cross. */
  showRemoval(on: boolean): void {
    this.removing = on
    this.canvas.classList.toggle('removing', on)
    this.redraw()
  }

  /** Once for each picture of the screen, however much has changed. */
  redraw(): void {
    if (this.asked) return
    this.asked = true
    requestAnimationFrame(() => {
      this.asked = false
      this.surface.draw()
    })
  }

  /** The scale that this canvas gives to one unit of the scene. */
  get scale(): number {
    return this.view.zoom
  }

  private get figures(): Box | null {
    return boxOf(this.stage.scene.stickmen.map((stickman) => this.seen(stickman)))
  }

  private keepInSight() {
    const { figures, surface, view } = this
    const { shown } = this.stage
    const box = figures && !fits(view.zoom, surface, figures) && shown ? boxOf([poseOf(shown)]) : figures
    if (box) this.view = inSight(view, surface, box)
  }

  private draw() {
    const { context: pen, width, height } = this.surface
    if (width !== this.size.width || height !== this.size.height) {
      this.size = { width, height }
      this.showAll()
    }
    const { x, y, zoom } = this.view
    pen.translate(width / 2, height / 2)
    pen.scale(zoom, zoom)
    pen.translate(-x, -y)

    const { scene, shown } = this.stage
    const posing = shown && !this.playback.playing && !this.removing
    if (posing && shown.id === scene.selected && shown.current > 0) {
      drawShadow(pen, shown.frames[shown.current - 1]!)
    }
    for (const stickman of scene.stickmen) {
      const mine = this.stage.isMine(stickman)
      drawStickmanSkeleton(pen, this.seen(stickman), mine ? undefined : stickman.color)
      if (!mine) drawHips(pen, this.seen(stickman))
      else if (this.removing) drawCross(pen, poseOf(stickman))
      else if (posing && stickman === shown) drawHandles(pen, poseOf(stickman))
    }
  }
}
