import { SVGPathData } from 'svg-pathdata'

/** Arcs as curves: where the editor turns or enlarges a drawing, it loses them, and with them half a tree. */
export const withoutArcs = (drawing: string): string =>
  drawing.replace(
    / d="([^"]+)"/g,
    (_, path: string) => ` d="${new SVGPathData(path).aToC().round(1e3).encode()}"`,
  )
