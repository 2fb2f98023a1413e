declare module 'fft.js' {
  export default class FFT {
    constructor(size: number)
    createComplexArray(): number[]
    /** Fills the first half of `out`: real and imaginary parts in turn. */
    realTransform(out: number[], samples: ArrayLike<number>): void
  }
}
