/** Milliseconds between two generations, with the slider between 0 and 100: it moves the slow ones further. */
export function intervalAt(slider: number): number {
  const part = slider / 100
  return 950 * part ** 2 - 1900 * part + 1000
}
