import type { StylesheetJson } from 'cytoscape'
import { brokenLines } from 'vorla-web/kit/lines'
import type { Note } from './notes'

const side = 200
const room = 184
const lineHeight = 1.2
/** One word can be read from afar; a long text gets smaller letters, so that it stays on its note. */
const sizes = [32, 26, 21, 17, 14, 12, 10, 8, 7]
/** A larger word becomes smaller rather than broken. */
const breakable = 14
const paper = document.createElement('canvas').getContext('2d')!

/** What is seen of the shadow, to the right of the note and below it. */
const shadow = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="204" height="204"><path fill-opacity=".5" d="M200 4h4v200H4v-4h196z"/></svg>',
)}`

export const style: StylesheetJson = [
  {
    selector: 'node',
    style: {
      shape: 'rectangle',
      width: side,
      height: side,
      label: 'data(text)',
      'background-color': 'data(colour)',
      'font-family': 'sans-serif',
      'font-size': 'data(size)',
      'line-height': lineHeight,
      'text-valign': 'center',
      'text-halign': 'center',
      'text-background-padding': '12px', // room for accents, which would be cut off
      'text-wrap': 'wrap',
      'text-max-width': '1000px', // the lines are ours
      'border-width': 1,
      'border-color': '#555',
      'background-image': shadow,
      'background-width': '204px',
      'background-height': '204px',
      'background-position-x': '0px',
      'background-position-y': '0px',
      'background-clip': 'none',
      'background-image-containment': 'over',
    },
  },
  { selector: 'node.marked', style: { 'border-width': 4, 'border-color': '#000', 'border-style': 'dashed' } },
]

export function draw(_: string, { text, colour, x, y }: Note) {
  const { size, lines } = setType(text)
  return { data: { text: lines.join('\n'), colour, size }, position: { x, y } }
}

/** The largest letters in which a text has room on a note, and its lines. */
export function setType(text: string): { size: number; lines: string[]; height: number } {
  let set = { size: 0, lines: [text], height: 0 }
  for (const size of sizes) {
    paper.font = `${size}px sans-serif`
    const whole = brokenLines(text, room, widthOf)
    const lines = whole.flatMap(cut)
    set = { size, lines, height: lines.length * size * lineHeight }
    if (set.height <= room && (size <= breakable || lines.length === whole.length)) break
  }
  return set
}

const widthOf = (line: string) => paper.measureText(line).width

/** Only a word that is wider than the note is broken. */
function cut(line: string): string[] {
  const parts = ['']
  for (const letter of line) {
    if (widthOf(parts.at(-1)! + letter) > room) parts.push(letter)
    else parts[parts.length - 1] += letter
  }
  return parts
}
