import { dateInWords } from 'vorla-web/dates'
import { day, phaseName, type Moon } from './moon'

type Fact = [label: string, value: string]
type Text = (key: string) => string

const hour = day / 24
const minute = hour / 60

/** What there is to read about the moon, in the words of `text`. */
export function factsOf({ now, julianDate, lunation, next }: Moon, language: string, text: Text): Fact[] {
  const { date, number, percent, count } = written(language, text)
  const when = (instant: number | null) =>
    instant === null
      ? text('unavailable')
      : `${date(instant)} ${text('in')} ${count(Math.round((instant - now) / day), 'day')}`
  const ofLunation = (write: (known: NonNullable<typeof lunation>) => string) =>
    lunation ? write(lunation) : text('unavailable')

  return [
    [text('moonInfo'), date(now)],
    [text('phase'), ofLunation(({ phase }) => text(phaseName(phase)))],
    [text('julian'), `${number(julianDate)} ${text('astro')}`],
    [
      text('age'),
      ofLunation(({ age }) =>
        [
          count(Math.floor(age / day), 'day'),
          count(Math.floor((age % day) / hour), 'hour'),
          count(Math.floor((age % hour) / minute), 'minute'),
        ].join(', '),
      ),
    ],
    [text('lunation'), ofLunation((known) => `${percent(known.phase)} ${text('thru')} ${known.number}`)],
    [text('visibility'), ofLunation(({ lit }) => `${percent(lit)} ${text('estimated')}`)],
    [
      text('seleno'),
      ofLunation(
        ({ terminator: { degrees, side, sun } }) => `${number(degrees)}° ${text(side)} (${text(sun)})`,
      ),
    ],
    [text('full'), when(next.fullMoon)],
    [text('new'), when(next.newMoon)],
    [text('lunar'), when(next.lunarEclipse)],
    [text('solar'), when(next.solarEclipse)],
  ]
}

function written(language: string, text: Text) {
  const time = new Intl.DateTimeFormat(language, { timeStyle: 'medium' })
  const plural = new Intl.PluralRules(language)
  return {
    date: (instant: number) => `${dateInWords(new Date(instant), language)} ${time.format(instant)}`,
    number: new Intl.NumberFormat(language, { ...decimals(2), useGrouping: false }).format,
    percent: new Intl.NumberFormat(language, { ...decimals(4), style: 'percent' }).format,
    /** "1 day", "2 days". */
    count: (amount: number, unit: string) =>
      `${amount} ${text(plural.select(amount) === 'one' ? unit : `${unit}s`)}`,
  }
}

const decimals = (digits: number) => ({ minimumFractionDigits: digits, maximumFractionDigits: digits })
