/*
 * Collects the SVG files below a folder, puts each that declares the stroke entity into a figure
 * with several sizes and colours, and writes one page to the system's temporary folder. The
 * pictures are embedded in the page, so it needs no other file. The folder comes from the first
 * argument and is otherwise `app`, seen from where the command is run.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { colors, type Pair } from '../../app/lib/vorla-web/colors'

/** Writes a page that shows every icon below a folder as children see it: sizes, colours, on white and on the toolbar. */
const folder = process.argv[2] ?? 'app'
const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) =>
  file.endsWith('.svg'),
)

const icons = files.sort().flatMap((file) => {
  const text = readFileSync(join(folder, file), 'utf8')
  // An empty list makes `flatMap` drop the file, so the count at the end covers only what is
  // shown.
  if (!text.includes('<!ENTITY stroke_color')) return []
  const show = (size: number, pair?: Pair) => {
    // Only the declarations have a quote right after the name, so the replacement changes the
    // entity's value and every reference follows. Without a pair the icon keeps its own colours.
    const colored = pair
      ? text
          .replace(/(stroke_color ")[^"]+/, `$1${pair.stroke}`)
          .replace(/(fill_color ")[^"]+/, `$1${pair.fill}`)
      : text
    // As an image of its own, each copy keeps its entities and its `id="icon"` apart from the
    // others.
    return `<img width="${size}" src="data:image/svg+xml;base64,${Buffer.from(colored).toString('base64')}">`
  }
  const dark = { stroke: '#3C4043', fill: '#FFFFFF' }
  return `<figure>${show(55)}${show(55, colors[0])}${show(40, colors[40])}${show(40, colors[98])}${show(20, dark)}
    <span>${show(47)}</span><figcaption>${file.replace(/\.svg$/, '')}</figcaption></figure>`
})

const page = join(tmpdir(), 'icons.html')
writeFileSync(
  page,
  `<!doctype html><title>Icons</title><style>
    body { display: flex; flex-wrap: wrap; gap: 8px; font: 11px sans-serif }
    figure { margin: 0; width: 275px } span { display: inline-block; height: 47px; background: #282828 }
  </style>${icons.join('')}`,
)
console.log(`${icons.length} icons: ${page}`)
