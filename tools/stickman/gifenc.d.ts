declare module 'gifenc' {
  type Colours = number[][]
  interface Encoder {
    writeFrame(
      pixels: Uint8Array,
      width: number,
      height: number,
      options: { palette: Colours; delay: number },
    ): void
    finish(): void
    bytes(): Uint8Array
  }
  const gifenc: {
    GIFEncoder(): Encoder
    applyPalette(pixels: Uint8Array, palette: Colours): Uint8Array
  }
  export default gifenc
}
