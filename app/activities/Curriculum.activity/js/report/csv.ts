import { csvLine } from 'vorla-web/kit/csv'
import type { Report } from './contents'

export interface Headings {
  category: string
  title: string
  date: string
  proofs: string
}

/** A line for each skill, with a 1 below its level; Chart reads it. */
export function csvOf(report: Report, { category, title, date, proofs }: Headings): string {
  const lines = report.categories.flatMap(({ title: category, skills }) =>
    skills.map((skill) => [
      category,
      skill.title,
      ...report.levels.map((_, index) => (index === skill.level ? '1' : '0')),
      skill.date || '0',
      String(skill.proofs.length),
    ]),
  )
  return [[category, title, ...report.levels.map(({ text }) => text), date, proofs], ...lines]
    .map(csvLine)
    .join('')
}
