import { csvLine } from 'vorla-web/kit/csv'
import { dateInNumbers } from 'vorla-web/l10n'
import type { EndedPoll } from '../poll'
import { tally } from '../results'

/** A table for each poll: what could be answered, and how often it was. */
export function csvReport(history: readonly EndedPoll[], text: (key: string) => string): string {
  return history
    .map((poll) => {
      const { usersCount } = poll.results.counts
      const lines = tally(poll, poll.results.answers, text).map(({ label, count }) => [
        label,
        count,
        usersCount,
        dateInNumbers(poll.endTime, true),
      ])
      const title = [text(poll.typeVariable), poll.question, text('Users'), text('Date')]
      return `${[title, ...lines].map(csvLine).join('')}\n`
    })
    .join('')
}
