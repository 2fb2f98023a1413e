import { dateInNumbers } from 'vorla-web/l10n'
import { paperPicture, type PaperPicture } from 'vorla-web/kit/paper'
import { pictureOfResults } from '../chart'
import type { EndedPoll } from '../poll'
import { averageRating, colourOf } from '../results'

/** What a document shows of one poll. */
export interface Sheet {
  question: string
  /** 7 : 5, with nothing transparent. */
  chart: string
  /** Of the stars; null for other polls, and when nobody answered. */
  average: number | null
  legend: LegendEntry[]
  answersCount: number
  usersCount: number
  date: string
}

export interface LegendEntry {
  /** As it stands below the chart. */
  number: number
  colour: string
  picture: PaperPicture
}

export async function sheetsOf(
  history: readonly EndedPoll[],
  pictures: 'image/png' | 'image/jpeg' = 'image/png',
): Promise<Sheet[]> {
  const sheets: Sheet[] = []
  for (const poll of history) {
    const { answers, counts } = poll.results
    sheets.push({
      question: poll.question,
      chart: await pictureOfResults(poll, answers, pictures),
      average: averageRating(poll, answers),
      legend: poll.typeVariable === 'ImageMCQ' ? await legendOf(poll.options ?? []) : [],
      ...counts,
      date: dateInNumbers(poll.endTime, true),
    })
  }
  return sheets
}

/** A picture that can't be read is left out; the others keep their numbers. */
async function legendOf(options: readonly string[]): Promise<LegendEntry[]> {
  const pictures = await Promise.all(options.map(paperPicture))
  return pictures.flatMap((picture, index) =>
    picture ? { number: index + 1, colour: colourOf(index), picture } : [],
  )
}
