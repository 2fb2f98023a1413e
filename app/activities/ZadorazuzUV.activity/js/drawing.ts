/*
 * Turns ideas and links into the data that the Cytoscape stylesheet reads: draw() fills in fields
 * such as width and slant, and the selectors pick them up through data(...). A name changed on one
 * side must change on the other.
 */
import type { StylesheetJson } from 'cytoscape'
import { isLink, type Idea, type Link } from './ideas'

const smallestBox = 32
const paper = document.createElement('canvas').getContext('2d')!

export const style: StylesheetJson = [
  {
    selector: 'node',
    style: {
      shape: 'round-rectangle',
      width: 'data(width)',
      height: 'data(height)',
      label: 'data(text)',
      color: 'data(colour)',
      'background-color': 'data(fill)',
      'font-family': 'data(font)',
      'font-size': 'data(size)',
      'font-weight': 'data(weight)' as 'bold',
      'font-style': 'data(slant)' as 'italic',
      'text-valign': 'center',
      'text-halign': 'center',
      'text-background-padding': '12px', // room for accents, which would be cut off
      'border-width': 1,
      'border-color': '#555',
    },
  },
  { selector: 'edge', style: { width: 3, 'line-color': '#999' } },
  { selector: 'node.marked', style: { 'border-width': 2, 'border-color': '#000', 'border-style': 'dashed' } },
]

export function draw(_: string, thing: Idea | Link) {
  if (isLink(thing)) return { data: { ...thing } }
  const { text, x, y, colour, fill, family, size, bold, italic } = thing
  const weight = bold ? 'bold' : 'normal'
  const slant = italic ? 'italic' : 'normal'
  // The font has to be set before measureText, which measures with whatever font the context
  // holds.
  paper.font = `${slant} ${weight} ${size}px "${family}"`
  const { width, fontBoundingBoxAscent, fontBoundingBoxDescent } = paper.measureText(text)
  // The font size serves as room round the text: at size 16, a text 50.3 wide gives ceil(66.3) =
  // 67. An empty text would give 16, so the smallest box of 32 applies.
  return {
    data: {
      text,
      colour,
      fill,
      font: family,
      size,
      weight,
      slant,
      width: Math.max(smallestBox, Math.ceil(width + size)),
      height: Math.max(smallestBox, Math.ceil(fontBoundingBoxAscent + fontBoundingBoxDescent + size)),
    },
    position: { x, y },
  }
}
