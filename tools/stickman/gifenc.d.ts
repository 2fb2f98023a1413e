/**
 * Types for gifenc: `applyPalette` turns pixels into palette indices, `writeFrame` takes these
 * with the same palette, and `finish` closes the file before `bytes` hands it over.
 */
declare module 'gifenc' {
  type Colours = number[][]
  interface Encoder {
    writeFrame(
      pixels: Uint8Array,
      width: number,
      height: number,
      options: {
        palette: Colours
        delay: number
        transparent?: boolean
        transparentIndex?: number
        dispose?: number
      },
    ): void
    finish(): void
    bytes(): Uint8Array
  }
  const gifenc: {
    GIFEncoder(): Encoder
    quantize(pixels: Uint8Array, colours: number): Colours
    applyPalette(pixels: Uint8Array, palette: Colours): Uint8Array
  }
  export default gifenc
}
