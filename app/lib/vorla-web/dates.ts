// Browsers don't know the days and months of every language that Tembrolin speaks.
const names: Record<string, { days: string; months: string } | undefined> = {
  ibo: {
    days: 'Sọnde Mọnde Tuzde Wenezde Tọzde Fraịde Satọde',
    months: 'Jenụwarị Febrụwarị Maachị Epreel Mee Jun Julaị Ọgọọst Septemba Ọktoba Novemba Disemba',
  },
  yor: {
    days: 'Àìkú Ajé Ìṣẹ́gun Ọjọ́rú Ọjọ́bọ̀ Ẹtì Àbámẹ́ta',
    months: 'Ṣẹ́rẹ́ Èrèlè Ẹrẹ̀nà Ìgbé Ẹ̀bibi Òkúdu Agẹmọ Ògún Owewe Ọ̀wàrà Bélú Ọ̀pẹ̀',
  },
}

/** The whole date in the words of a language, such as "Friday, March 6, 2026", and the time if a style is given. */
export function dateInWords(
  date: Date,
  language: string,
  { timeZone, timeStyle }: Pick<Intl.DateTimeFormatOptions, 'timeZone' | 'timeStyle'> = {},
): string {
  const own = names[language]
  if (!own) return date.toLocaleString(language, { dateStyle: 'full', timeStyle, timeZone })
  const [month, day, year] = date.toLocaleDateString('en-US', { timeZone }).split('/').map(Number)
  const weekday = new Date(Date.UTC(year!, month! - 1, day)).getUTCDay()
  const words = `${own.days.split(' ')[weekday]}, ${day} ${own.months.split(' ')[month! - 1]} ${year}`
  return timeStyle ? `${words}, ${date.toLocaleTimeString('en-GB', { timeStyle, timeZone })}` : words
}
