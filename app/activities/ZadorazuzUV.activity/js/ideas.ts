import { edit, put, remove, type Step, type Things } from 'vorla-web/board/steps'
import type { Place } from 'vorla-web/board/view'

export const families = ['Arial', 'Comic Sans MS', 'Verdana'] as const

export interface Idea extends Place {
  text: string
  colour: string
  fill: string
  family: (typeof families)[number]
  size: number
  bold: boolean
  italic: boolean
}

export interface Link {
  source: string
  target: string
}

/** Ideas have ids such as "n5", links such as "e2". */
export type MindMap = Things<Idea | Link>
export type MindStep = Step<Idea | Link>

export const smallest = 6
export const largest = 100

export const newIdea = (text: string, { x, y }: Place): Idea => ({
  text,
  x,
  y,
  colour: 'rgb(0, 0, 0)',
  fill: 'rgb(255, 255, 255)',
  family: 'Arial',
  size: 16,
  bold: false,
  italic: false,
})

export const isLink = (thing: Idea | Link): thing is Link => 'source' in thing

export function ideaOf(map: MindMap, id: string | null): Idea | null {
  const thing = id === null ? undefined : map.get(id)
  return thing && !isLink(thing) ? thing : null
}

/** The number after the highest one. Where others make ideas at the same moment, chance keeps them apart. */
export function newId(map: MindMap, kind: 'n' | 'e', shared: boolean, chance = Math.random): string {
  if (shared) return kind + Math.floor(1e6 + chance() * 1e12)
  const numbers = [...map.keys()].filter((id) => id.startsWith(kind)).map((id) => Number(id.slice(1)) || 0)
  return kind + (Math.max(0, ...numbers) + 1)
}

export function addIdea(map: MindMap, idea: Idea, from: string | null, shared = false) {
  const id = newId(map, 'n', shared)
  const link = ideaOf(map, from) ? [put(newId(map, 'e', shared), { source: from!, target: id })] : []
  return { id, step: [put(id, idea), ...link] as MindStep }
}

/** Nothing when they are linked already: a second line would lie under the first. */
export function link(map: MindMap, source: string, target: string, shared = false): MindStep {
  const joins = (thing: Idea | Link) =>
    isLink(thing) && [thing.source, thing.target].every((end) => end === source || end === target)
  if ([...map.values()].some(joins)) return []
  return [put(newId(map, 'e', shared), { source, target })]
}

/** An idea goes with its links. */
export function takeAway(map: MindMap, id: string): MindStep {
  const links = [...map].filter(([, thing]) => isLink(thing) && [thing.source, thing.target].includes(id))
  return [...links.map(([link]) => remove(map, link)), remove(map, id)]
}

export const change = (map: MindMap, id: string, fields: Partial<Idea>): MindStep => edit(map, id, fields)
