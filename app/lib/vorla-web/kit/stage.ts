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

  /** `shadows` are cast once for each play: its things stand still. */
  constructor(
    readonly canvas: HTMLCanvasElement,
    { shadows = false } = {},
  ) {
    // Whole from the start: a canvas that grows later keeps the page waiting for the graphics.
    canvas.width = canvas.clientWidth * pixelRatio()
    canvas.height = canvas.clientHeight * pixelRatio()
    this.renderer = new WebGLRenderer({ canvas, antialias: true, alpha: true })
    this.renderer.shadowMap.enabled = shadows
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
    this.draw()
  }

  /** With the next picture of the screen, however often it is called before. */
  draw(): void {
    this.waiting ||= requestAnimationFrame(() => this.drawNow())
  }

  drawNow(): void {
    cancelAnimationFrame(this.waiting)
    this.waiting = 0
    if (this.play) this.renderer.render(this.play.scene, this.play.camera)
  }

  /** The address of what is to be seen now. */
  photograph(): string {
    this.drawNow() // the browser empties the canvas after showing it
    return this.canvas.toDataURL('image/jpeg', 0.92)
  }

  /** Draws at once: a canvas that gets a size is empty. */
  private fit() {
    const { clientWidth: width, clientHeight: height } = this.canvas
    if (width === 0 || height === 0) return
    this.renderer.setPixelRatio(pixelRatio())
    this.renderer.setSize(width, height, false)
    this.play?.fit(width, height)
    this.drawNow()
  }
}

const pixelRatio = () => Math.min(devicePixelRatio, 2)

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
