/** Two millimetres less than a sheet, so that a line on the edge comes again on the next one. */
export const step = 295

/**
 * Where a text begins on each of the sheets that it is cut into, in millimetres; above them for all but the
 * first.
 */
export const pageTops = (height: number, first = 0): number[] =>
  Array.from({ length: Math.floor((first + height) / step) + 1 }, (_, page) => first - page * step)
