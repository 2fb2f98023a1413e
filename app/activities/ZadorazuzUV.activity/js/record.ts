/*
 * Translates a mind map to and from its stored record, and steps to and from messages between
 * pages. All that comes in is checked field by field against the tables of checks, and a value
 * that fails makes the result null instead of a half-read map. Messages carry changes, and for
 * small groups the whole map too; a reader prefers the changes and otherwise works out the
 * difference to its own map.
 */
import type { BoardForm } from 'vorla-web/board/shared'
import { difference, type Change } from 'vorla-web/board/steps'
import { fields, isColour, isList, isNumber, isRecord, isText, type Fields } from 'vorla-web/kit/checks'
import { families, isLink, largest, smallest, type Idea, type Link, type MindMap } from './ideas'

export const longestText = 1000
const mostThings = 5000
const farthest = 1e6

/**
 * Ids made by chance fit in: a letter and at most 13 digits.
 */
const isId = (value: unknown): value is string => isText(value, 40)
const isPlace = (value: unknown) => isNumber(value, -farthest, farthest)
const isFlag = (value: unknown) => typeof value === 'boolean'

/**
 * A new field of Idea needs a check here, and must also be written in toNode and read in
 * fromRecord, or stored maps would fail isThing.
 */
const ideaFields: Record<keyof Idea, (value: unknown) => boolean> = {
  text: (value) => isText(value, longestText),
  x: isPlace,
  y: isPlace,
  colour: isColour,
  fill: isColour,
  family: (value) => families.includes(value as never),
  size: (value) => isNumber(value, smallest, largest),
  bold: isFlag,
  italic: isFlag,
}
const linkFields: Record<keyof Link, (value: unknown) => boolean> = { source: isId, target: isId }

/** The mind map as the journal keeps it: a graph of nodes and edges, styles as classes. */
export function toRecord(map: MindMap): Fields {
  const nodes = []
  const edges = []
  for (const [id, thing] of map) {
    if (!isLink(thing)) nodes.push(toNode(id, thing))
    else if (map.has(thing.source) && map.has(thing.target)) edges.push({ data: { id, ...thing } })
  }
  return { elements: { nodes, edges } }
}

const classOf = { Arial: 'arial-text', 'Comic Sans MS': 'comic-text', Verdana: 'verdana-text' }

function toNode(id: string, { text, x, y, colour, fill, family, size, bold, italic }: Idea) {
  // Bold and italic are kept only as classes, since font-weight in the data is 'normal' for every
  // idea. A bold one in Comic Sans MS gets 'standard-node bold-text comic-text'.
  const classes = ['standard-node', bold && 'bold-text', italic && 'italic-text', classOf[family]]
  return {
    data: {
      id,
      content: text,
      'font-family': family,
      'font-size': size,
      'font-weight': 'normal',
      color: colour,
      'background-color': fill,
    },
    position: { x, y },
    classes: classes.filter(Boolean).join(' '),
  }
}

/** Null for anything that isn't a mind map as a whole. */
export function fromRecord(record: unknown): MindMap | null {
  // Edges may be missing, nodes may not: without a default they fail the list check below.
  const { nodes, edges = [] } = fields(fields(record)['elements'])
  if (!isList(nodes, mostThings) || !isList(edges, mostThings)) return null
  const map = new Map<string, Idea | Link>()
  for (const node of nodes) {
    const { data, position, classes } = fields(node)
    const { id, content, color } = fields(data)
    const { x, y } = fields(position)
    const has = (name: string) =>
      String(classes ?? '')
        .split(' ')
        .includes(name)
    const idea = {
      text: content,
      x,
      y,
      colour: color,
      fill: fields(data)['background-color'],
      family: fields(data)['font-family'],
      size: fields(data)['font-size'],
      bold: has('bold-text'),
      italic: has('italic-text'),
    }
    // One unsound node refuses the whole record.
    if (!isId(id) || !isThing(idea)) return null
    map.set(id, idea)
  }
  for (const edge of edges) {
    const { id, source, target } = fields(fields(edge)['data'])
    const link: unknown = { source, target }
    if (!isId(id) || !isThing(link) || !isLink(link)) return null
    // Ideas were read first so that the ends can be looked up here. A sound link to a missing end
    // is merely skipped, while a malformed one has already refused the record.
    if (map.has(link.source) && map.has(link.target)) map.set(id, link)
  }
  return map
}

/** Among more children, a mind map that goes to all of them with each letter would fill the network of a school. */
const few = 5

/** Messages hold what has changed: only that is taken over. The whole mind map goes along for pages that need it. */
export const form: BoardForm<Idea | Link> = {
  most: mostThings,
  board: (map) => ({ data: toRecord(map) }),
  readBoard: ({ data }) => fromRecord(data),
  // Up to 5 children get map and changes, from 6 on only the changes. Without a number, 0 counts,
  // so the map goes along.
  step: (changes, map, children = 0) => ({ ...(children <= few && { data: toRecord(map) }), changes }),
  readStep({ data, changes }, map) {
    // Twice the limit, because replacing one full map by another can remove 5000 things and make
    // 5000.
    if (changes !== undefined) return isList(changes, 2 * mostThings, isChange) ? changes : null
    const whole = fromRecord(data)
    return whole && difference(map, whole)
  },
}

function isChange(value: unknown): value is Change<Idea | Link> {
  const { id, before, after } = fields(value)
  // Null is a proper value here, for a thing that isn't there before or after; a side left out
  // altogether is refused.
  if (!isId(id) || before === undefined || after === undefined) return false
  // What is made is there as a whole; a change names some fields.
  return [before, after].every((side, index) => {
    // Each side is judged by the other: with before null, after must be a complete thing. With {
    // text: 'Sea' } and { text: 'Lake' }, neither is null, and known fields with sound values are
    // enough.
    const isWhole = (index === 0 ? after : before) === null
    return side === null || (isWhole ? isThing(side) : hasFields(side, ideaFields))
  })
}

/**
 * hasFields rules out unknown names, so an equal number of keys means that none is missing either.
 */
const isThing = (value: unknown): value is Idea | Link =>
  [ideaFields, linkFields].some(
    (known) => hasFields(value, known) && Object.keys(value as Fields).length === Object.keys(known).length,
  )

/**
 * An empty record passes. Object.hasOwn keeps inherited names such as 'constructor' from being
 * taken for a check.
 */
const hasFields = (value: unknown, known: Record<string, (value: unknown) => boolean>): boolean =>
  isRecord(value) &&
  Object.entries(value).every(([name, field]) => Object.hasOwn(known, name) && known[name]!(field))
