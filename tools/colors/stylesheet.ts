import { colors, type Pair } from '../../app/lib/vorla-web/colors'

/** Pictures that belong to nobody. */
const schemes: Record<number, Pair> = {
  256: { stroke: '#3C4043', fill: '#FFFFFF' }, // menus, on white
  512: { stroke: '#80868B', fill: '#DADCE0' }, // quiet
  768: { stroke: '#3C4043', fill: '#FFFFFF' }, // on the toolbar, whose dark is the outline
  1024: { stroke: '#3C4043', fill: '#C8CDD2' }, // buttons, on white
}

/** The text of the library’s `graphics/css/yeffcolor.css`: a class for each colour pair. */
export function stylesheet(): string {
  const rule = ([index, { stroke, fill }]: [number | string, Pair]) =>
    `.yeff-color${index} {\n  --stroke-color: ${stroke};\n  --fill-color: ${fill};\n}\n`
  return [...colors.entries(), ...Object.entries(schemes)].map(rule).join('\n')
}
