export interface Surface {
  readonly context: CanvasRenderingContext2D
  /** In page units, like everything that is drawn. */
  readonly width: number
  readonly height: number
  /** Clears it and draws anew. After a change of its size that happens by itself. */
  draw(): void
}

/** A canvas that fills its place and is as fine as the screen, whatever becomes of the window. */
export function drawingSurface(canvas: HTMLCanvasElement, draw: (surface: Surface) => void): Surface {
  const context = canvas.getContext('2d')!
  let width = 0
  let height = 0
  let isDrawn = false

  function fit() {
    width = canvas.clientWidth
    height = canvas.clientHeight
    canvas.width = Math.round(width * devicePixelRatio)
    canvas.height = Math.round(height * devicePixelRatio)
  }

  const surface: Surface = {
    context,
    get width() {
      return width
    },
    get height() {
      return height
    },
    draw() {
      if (width === 0 || height === 0) return
      context.setTransform(canvas.width / width, 0, 0, canvas.height / height, 0, 0)
      context.clearRect(0, 0, width, height)
      draw(surface)
      isDrawn = true
    },
  }

  canvas.addEventListener('contextrestored', () => surface.draw())
  canvas.classList.add('drawing-surface')
  fit()
  // Comes at the start too.
  new ResizeObserver(() => {
    if (isDrawn && canvas.clientWidth === width && canvas.clientHeight === height) return
    fit()
    surface.draw()
  }).observe(canvas)
  return surface
}
