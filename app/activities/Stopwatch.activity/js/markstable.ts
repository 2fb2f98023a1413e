import { tenthsOf } from './stopwatch'

/** All marks as comma-separated text. The same reading has the same number wherever it comes again. */
export function marksTable(watches: { marks: readonly string[] }[]): string {
  const numbers = new Map<string, number>()
  const lines = ['Marks No.,Time (s),Marks,Counter']
  watches.forEach(({ marks }, position) => {
    for (const mark of marks) {
      if (!numbers.has(mark)) numbers.set(mark, numbers.size + 1)
      lines.push([numbers.get(mark), tenthsOf(mark)! / 10 || '', mark, position + 1].join())
    }
  })
  return lines.map((line) => `${line}\n`).join('')
}
