/**
 * Types geoMollweide. The inline import keeps this declaration ambient; a top-level one would make
 * it an augmentation.
 */
declare module 'd3-geo-projection' {
  export function geoMollweide(): import('d3-geo').GeoProjection
}
