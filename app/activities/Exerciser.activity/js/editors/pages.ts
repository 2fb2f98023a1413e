/** Questions that are written one after the other. */
export interface Pages<Question> {
  readonly saved: readonly Question[]
  /** Place of the question on view; behind the last one stands a new question. */
  readonly place: number
  readonly current: Question
}

export interface Rules<Question> {
  /** An empty question with its number, from 1. */
  blank(id: number): Question
  isComplete(question: Question): boolean
}

export function firstPage<Question>(saved: readonly Question[], { blank }: Rules<Question>): Pages<Question> {
  return { saved, place: 0, current: saved[0] ?? blank(1) }
}

/** All questions with the one on view, in place of its older version. An unfinished one doesn't count. */
export function withCurrent<Question>(
  { saved, place, current }: Pages<Question>,
  { isComplete }: Rules<Question>,
): readonly Question[] {
  if (!isComplete(current)) return saved
  return place < saved.length
    ? saved.map((question, index) => (index === place ? current : question))
    : [...saved, current]
}

export function turnTo<Question>(
  pages: Pages<Question>,
  place: number,
  rules: Rules<Question>,
): Pages<Question> {
  const saved = withCurrent(pages, rules)
  return { saved, place, current: saved[place] ?? rules.blank(place + 1) }
}

/** Those behind it move up, and get the numbers of their new places. */
export function withoutCurrent<Question extends { id: number }>(
  { saved, place }: Pages<Question>,
  { blank }: Rules<Question>,
): Pages<Question> {
  const left = saved
    .filter((_, index) => index !== place)
    .map((question, index) => ({ ...question, id: index + 1 }))
  const next = Math.max(0, Math.min(place, left.length - 1))
  return { saved: left, place: next, current: left[next] ?? blank(1) }
}
