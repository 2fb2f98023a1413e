import type { Mode } from './paintApp'
import type { Point } from './surface'

/** Hands mouse, pen and finger on to the current tool, with every point that the device has noticed. */
export function followPointer(canvas: HTMLCanvasElement, mode: () => Mode): void {
  let pressed: number | null = null
  let corner = { left: 0, top: 0 }
  const at = ({ clientX, clientY }: PointerEvent): { point: Point } => ({
    point: { x: clientX - corner.left, y: clientY - corner.top },
  })

  canvas.addEventListener('pointerdown', (event) => {
    if (pressed !== null || !event.isPrimary || event.button !== 0) return
    pressed = event.pointerId
    corner = canvas.getBoundingClientRect()
    canvas.setPointerCapture(pressed)
    mode().onMouseDown(at(event))
  })
  canvas.addEventListener('pointermove', (event) => {
    if (event.pointerId !== pressed) return
    const moves = event.getCoalescedEvents()
    for (const move of moves.length > 0 ? moves : [event]) mode().onMouseDrag(at(move))
  })
  const release = (event: PointerEvent) => {
    if (event.pointerId !== pressed) return
    pressed = null
    mode().onMouseUp(at(event))
  }
  canvas.addEventListener('pointerup', release)
  canvas.addEventListener('pointercancel', release)
}
