import {
  DefaultLoadingManager,
  Material,
  Mesh,
  Texture,
  WebGLRenderer,
  type Camera,
  type Object3D,
  type Scene,
} from 'three'

/** What stands on a stage, and the eye that looks at it. */
export interface Play {
  scene: Scene
  camera: Camera
  /** The picture has another size, in page units. */
  fit(width: number, height: number): void
}

/**
 * Shows things in three dimensions on a canvas that fills its place, one play at a time. A picture is made only
 * when something has changed: `draw` after each change.
 */
export class Stage {
  private readonly renderer: WebGLRenderer
  private play: Play | null = null
  private waiting = 0
  /** Without a graphics chip, smooth edges take too long for what moves. */
  private readonly slow: boolean
  private moving = true
  private rest: ReturnType<typeof setTimeout> | undefined

  /** `still`: only the eye moves. The things have shadows, which are cast once for each play. */
  constructor(
    readonly canvas: HTMLCanvasElement,
    { still = false } = {},
  ) {
    this.slow = still && !hasGraphicsChip()
    // Whole from the start: a canvas that grows later keeps the page waiting for the graphics.
    canvas.width = canvas.clientWidth * pixelRatio()
    canvas.height = canvas.clientHeight * pixelRatio()
    this.renderer = new WebGLRenderer({ canvas, antialias: !this.slow, alpha: true })
    this.renderer.shadowMap.enabled = still
    this.renderer.shadowMap.autoUpdate = false
    new ResizeObserver(() => this.fit()).observe(canvas)
    canvas.addEventListener('webglcontextrestored', () => this.draw())
    DefaultLoadingManager.onProgress = () => this.draw() // a picture has come
  }

  /** Clears the stage, and frees what the last play was made of. */
  show(play: Play | null): void {
    const last = this.play
    this.play = play
    this.renderer.shadowMap.needsUpdate = true
    this.fit()
    // Not earlier: what both need for drawing isn't made again.
    if (last) free(last.scene)
  }

  /** The lights have changed. */
  castShadows(): void {
    this.renderer.shadowMap.needsUpdate = true
    this.setMoving(false)
  }

  /** With the next picture of the screen, however often it is called before. */
  draw(): void {
    this.waiting ||= requestAnimationFrame(() => this.drawNow())
  }

  /** The same while the eye moves: on a slow computer edges are smooth again when it rests. */
  drawMoving(): void {
    if (!this.slow) return this.draw()
    clearTimeout(this.rest)
    this.rest = setTimeout(() => this.setMoving(false), 500)
    if (this.moving) this.draw()
    else this.setMoving(true)
  }

  drawNow(): void {
    cancelAnimationFrame(this.waiting)
    this.waiting = 0
    if (this.play) this.renderer.render(this.play.scene, this.play.camera)
  }

  /** The address of what is to be seen now. */
  photograph(): string {
    this.setMoving(false) // the browser empties the canvas after showing it
    return this.canvas.toDataURL('image/jpeg', 0.92)
  }

  private setMoving(moving: boolean) {
    this.moving = moving
    this.fit()
  }

  /** Draws at once: a canvas that gets a size is empty. */
  private fit() {
    const { clientWidth: width, clientHeight: height } = this.canvas
    if (width === 0 || height === 0) return
    // A picture of twice the size has smooth edges too.
    this.renderer.setPixelRatio(this.slow && !this.moving ? finest : pixelRatio())
    this.renderer.setSize(width, height, false)
    this.play?.fit(width, height)
    this.drawNow()
  }
}

const finest = 2
const pixelRatio = () => Math.min(devicePixelRatio, finest)

/** Without one, the browser lets the processor draw. */
function hasGraphicsChip(): boolean {
  const context = document.createElement('canvas').getContext('webgl2')
  const names = context?.getExtension('WEBGL_debug_renderer_info')
  return !names || !String(context!.getParameter(names.UNMASKED_RENDERER_WEBGL)).includes('SwiftShader')
}

/** Gives back the memory of the graphics chip, which no garbage collector knows. */
export function free(things: Object3D): void {
  things.traverse((thing) => {
    if (!(thing instanceof Mesh)) return
    thing.geometry.dispose()
    for (const material of [thing.material].flat() as Material[]) {
      for (const part of Object.values(material)) if (part instanceof Texture) part.dispose()
      material.dispose()
    }
  })
}
