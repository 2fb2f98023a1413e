import { dateInWords } from 'vorla-web/dates'
import { day, phaseName, type Moon } from './moon'

type Fact = [label: string, value: string]
type Text = (key: string, values?: Record<string, unknown>) => string

const hour = day / 24
const minute = hour / 60

/** What there is to read about the moon, in the words of `text`. */
export function factsOf({ now, julianDate, lunation, next }: Moon, language: string, text: Text): Fact[] {
  const { date, number, percent } = written(language)
  const when = (instant: number | null) =>
    instant === null
      ? text('unavailable')
      : text('in', { date: date(instant), days: text('days', { count: Math.round((instant - now) / day) }) })
  const ofLunation = (write: (known: NonNullable<typeof lunation>) => string) =>
    lunation ? write(lunation) : text('unavailable')

  return [
    [text('moonInfo'), date(now)],
    [text('phase'), ofLunation(({ phase }) => text(phaseName(phase)))],
    [text('julian'), text('astro', { number: number(julianDate) })],
    [
      text('age'),
      ofLunation(({ age }) =>
        text('sinceNewMoon', {
          days: text('days', { count: Math.floor(age / day) }),
          hours: text('hours', { count: Math.floor((age % day) / hour) }),
          minutes: text('minutes', { count: Math.floor((age % hour) / minute) }),
        }),
      ),
    ],
    [
      text('lunation'),
      ofLunation((known) => text('thru', { percent: percent(known.phase), number: known.number })),
    ],
    [text('visibility'), ofLunation(({ lit }) => text('estimated', { percent: percent(lit) }))],
    [
      text('seleno'),
      ofLunation(({ terminator: { degrees, side, sun } }) =>
        text(side, { degrees: `${number(degrees)}°`, sun: text(sun) }),
      ),
    ],
    [text('full'), when(next.fullMoon)],
    [text('new'), when(next.newMoon)],
    [text('lunar'), when(next.lunarEclipse)],
    [text('solar'), when(next.solarEclipse)],
  ]
}

function written(language: string) {
  const time = new Intl.DateTimeFormat(language, { timeStyle: 'medium' })
  return {
    date: (instant: number) => `${dateInWords(new Date(instant), language)} ${time.format(instant)}`,
    number: new Intl.NumberFormat(language, { ...decimals(2), useGrouping: false }).format,
    percent: new Intl.NumberFormat(language, { ...decimals(4), style: 'percent' }).format,
  }
}

const decimals = (digits: number) => ({ minimumFractionDigits: digits, maximumFractionDigits: digits })
