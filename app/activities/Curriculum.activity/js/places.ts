import { fields } from 'vorla-web/kit/checks'
import type { Curriculum } from './curriculum'
import { readCurriculum } from './reading'

const views = [
  'template-selection',
  'categories-grid',
  'skills-grid',
  'skill-details',
  'category-settings',
  'skill-settings',
] as const
export type View = (typeof views)[number]

/** What the teacher looks at. A form without a category or skill makes a new one. */
export interface Place {
  view: View
  category: number | null
  skill: number | null
}

export const place = (view: View, category: number | null = null, skill: number | null = null): Place => ({
  view,
  category,
  skill,
})

/** Where there is something to see: what a place shows may be gone. */
export function reachable({ view, category, skill }: Place, { categories }: Curriculum): Place {
  const shown = categories.find(({ id }) => id === category)
  const needs = { category: view.startsWith('skill'), skill: view === 'skill-details' }
  if ((needs.category && !shown) || view === 'template-selection') return place('categories-grid')
  if (needs.skill && !shown!.skills.some(({ id }) => id === skill)) return place('skills-grid', category)
  return { view, category, skill }
}

/** As the journal holds it. */
export const toSaved = (curriculum: Curriculum | null, { view, category, skill }: Place) =>
  curriculum
    ? { ...curriculum, selectedCategoryId: category, selectedSkillId: skill, currentView: view }
    : { currentView: 'template-selection' }

/** Throws when there is no curriculum in it. */
export function fromSaved(content: unknown): { curriculum: Curriculum | null; place: Place } {
  const { currentView, selectedCategoryId, selectedSkillId } = fields(content)
  if (currentView === 'template-selection') return { curriculum: null, place: place('template-selection') }
  const curriculum = readCurriculum(content)
  if (!curriculum) throw new Error('There is no curriculum in it')
  const id = (value: unknown) => (typeof value === 'number' ? value : null)
  const view = views.find((view) => view === currentView) ?? 'categories-grid'
  return {
    curriculum,
    place: reachable({ view, category: id(selectedCategoryId), skill: id(selectedSkillId) }, curriculum),
  }
}
