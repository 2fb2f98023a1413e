/**
 * Gives TypeScript the signature of `surfaceNets`, whose places and cells are triples.
 */
declare module 'isosurface' {
  type Place = [x: number, y: number, z: number]
  export function surfaceNets(
    size: Place,
    distance: (x: number, y: number, z: number) => number,
    room: [from: Place, to: Place],
  ): { positions: Place[]; cells: Place[] }
}
