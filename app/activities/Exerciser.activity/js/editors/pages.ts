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
  /** What remains of an unfinished one without its empty fields; null when that is too little. */
  rest?(question: Question): Question | null
  /** Something is written: it stays as it is, but never in place of a finished question. */
  isBegun(question: Question): boolean
}

/** The author goes on where she has left something unfinished. */
export function firstPage<Question>(saved: readonly Question[], rules: Rules<Question>): Pages<Question> {
  const place = Math.max(0, unfinished(saved, rules))
  return { saved, place, current: saved[place] ?? rules.blank(1) }
}

/** Place of the first question in which something is missing; -1 when there is none. */
export const unfinished = <Question>(
  questions: readonly Question[],
  { isComplete }: Rules<Question>,
): number => questions.findIndex((question) => !isComplete(question))

/** All questions with what remains of the one on view, in place of its older version. */
export function withCurrent<Question>(
  { saved, place, current }: Pages<Question>,
  { isComplete, rest, isBegun }: Rules<Question>,
): readonly Question[] {
  const before = saved[place]
  const stays = isBegun(current) && !(before && isComplete(before))
  const kept = isComplete(current) ? current : (rest?.(current) ?? (stays ? current : null))
  if (!kept) return saved
  return place < saved.length
    ? saved.map((question, index) => (index === place ? kept : question))
    : [...saved, kept]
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
