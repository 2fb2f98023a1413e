/** A state of the board, cut into bands of rows. Neighbouring states share the bands that are alike. */
export interface Snapshot {
  readonly width: number
  readonly bands: readonly Uint32Array<ArrayBuffer>[]
}

const rowsOfBand = 32

/** The state that the pixels show; it takes little room when little has changed since `before`. */
export function snapshotOf({ data, width }: ImageData, before?: Snapshot): Snapshot {
  const pixels = new Uint32Array(data.buffer, data.byteOffset, data.length / 4)
  const size = width * rowsOfBand
  const bands = Array.from({ length: Math.ceil(pixels.length / size) }, (_, index) => {
    const band = pixels.subarray(index * size, (index + 1) * size)
    const old = before?.bands[index]
    return old && alike(old, band) ? old : new Uint32Array(band)
  })
  return { width, bands }
}

/** Whether nothing has changed between a state and the one that it was made after. */
export const samePicture = (a: Snapshot, b: Snapshot): boolean =>
  a.width === b.width &&
  a.bands.length === b.bands.length &&
  a.bands.every((band, index) => band === b.bands[index])

/** Paints the state back, band by band. */
export function restore({ width, bands }: Snapshot, context: CanvasRenderingContext2D): void {
  bands.forEach((band, index) => {
    const pixels = new ImageData(new Uint8ClampedArray(band.buffer), width)
    context.putImageData(pixels, 0, index * rowsOfBand)
  })
}

function alike(a: Uint32Array, b: Uint32Array): boolean {
  if (a.length !== b.length) return false
  for (let i = 0; i < a.length; i++) if (a[i] !== b[i]) return false
  return true
}
