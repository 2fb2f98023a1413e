import { firstYear, secondYear } from './firstyears'
import { kindergarten } from './kindergarten'

export type Texts = readonly [en: string, fr: string, es: string]
/** What a child can do, and a picture that shows it. */
type Skill = readonly [...Texts, picture: string]

export interface Course {
  /** Without ".json". */
  file: string
  title: Texts
  image: string
  categories: { title: Texts; color: string; skills: Record<string, Skill> }[]
}

/** In the order in which a teacher is offered them. The keys of the skills name their pictures and texts. */
export const courses: Course[] = [kindergarten, firstYear, secondYear]
