/** From the place of each question to that of an answer. */
export type Lines = ReadonlyMap<number, number>

/** Each question and each answer has only one line: the older ones go. */
export function connect(lines: Lines, question: number, answer: number): Lines {
  const others = [...lines].filter(([from, to]) => from !== question && to !== answer)
  return new Map([...others, [question, answer]])
}
