import { environment } from '../env'
import { elapsed, fill, formOf, inUserLanguage, languageOf } from '../l10n'

type Texts = Record<string, string>

export const texts = {
  en: {
    SecondsAgo: 'Seconds ago',
    Ago: '{{time}} ago',
    TimeAndMore: '{{time}}, {{more}}',
    ...units({
      one: '# minute, # hour, # day, # week, # month, # year',
      other: '# minutes, # hours, # days, # weeks, # months, # years',
    }),
  },
  fr: {
    SecondsAgo: "A l'instant",
    Ago: 'il y a {{time}}',
    TimeAndMore: '{{time}} et {{more}}',
    ...units({
      one: '# minute, # heure, # jour, # semaine, # mois, # année',
      other: '# minutes, # heures, # jours, # semaines, # mois, # années',
    }),
  },
  es: {
    SecondsAgo: 'Segundos atrás',
    Ago: '{{time}} atrás',
    TimeAndMore: '{{time}} y {{more}}',
    ...units({
      one: '# minuto, # hora, # día, # semana, # mes, # año',
      other: '# minutos, # horas, # días, # semanas, # meses, # años',
    }),
  },
  pt: {
    SecondsAgo: 'Segundos atrás',
    Ago: '{{time}} atrás',
    TimeAndMore: '{{time}} e {{more}}',
    ...units({
      one: '# minuto, # hora, # dia, # semana, # mês, # ano',
      other: '# minutos, # horas, # dias, # semanas, # meses, # anos',
    }),
  },
  de: {
    SecondsAgo: 'Gerade eben',
    Ago: 'vor {{time}}',
    TimeAndMore: '{{time}} und {{more}}',
    ...units({
      one: '# Minute, # Stunde, # Tag, # Woche, # Monat, # Jahr',
      other: '# Minuten, # Stunden, # Tagen, # Wochen, # Monaten, # Jahren',
    }),
  },
  pl: {
    SecondsAgo: 'Przed chwilą',
    Ago: '{{time}} temu',
    TimeAndMore: '{{time}} i {{more}}',
    ...units({
      one: 'minutę, godzinę, dzień, tydzień, miesiąc, rok',
      few: '# minuty, # godziny, # dni, # tygodnie, # miesiące, # lata',
      many: '# minut, # godzin, # dni, # tygodni, # miesięcy, # lat',
      other: '# minuty, # godziny, # dnia, # tygodnia, # miesiąca, # roku',
    }),
  },
  ar: {
    SecondsAgo: 'الآن',
    Ago: 'منذ {{time}}',
    TimeAndMore: '{{time}} و{{more}}',
    ...units({
      one: 'دقيقة, ساعة, يوم, أسبوع, شهر, سنة',
      two: 'دقيقتين, ساعتين, يومين, أسبوعين, شهرين, سنتين',
      few: '# دقائق, # ساعات, # أيام, # أسابيع, # أشهر, # سنوات',
      many: '# دقيقة, # ساعة, # يوماً, # أسبوعاً, # شهراً, # سنة',
      other: '# دقيقة, # ساعة, # يوم, # أسبوع, # شهر, # سنة',
    }),
  },
  ja: {
    SecondsAgo: 'たったいま',
    Ago: '{{time}}まえ',
    TimeAndMore: '{{time}}{{more}}',
    ...units({ other: '#分, #じかん, #日, #しゅうかん, #かげつ, #ねん' }),
  },
  ibo: {
    SecondsAgo: 'Ugbu a',
    Ago: '{{time}} gara aga',
    TimeAndMore: '{{time}} na {{more}}',
    ...units({ other: 'nkeji #, awa #, ụbọchị #, izu #, ọnwa #, afọ #' }),
  },
  yor: {
    SecondsAgo: 'Ní báyìí',
    Ago: '{{time}} sẹ́yìn',
    TimeAndMore: '{{time}} àti {{more}}',
    ...units({ other: 'ìṣẹ́jú #, wákàtí #, ọjọ́ #, ọ̀sẹ̀ #, oṣù #, ọdún #' }),
  },
}

/** "2 days, 3 hours ago", in the user's language; with one level "2 days ago". */
export const ago = (timestamp: number, levels = 2): string => elapsed(Date.now() - timestamp, text, levels)

function text(key: string, values?: Record<string, unknown>): string {
  const table = inUserLanguage<Texts>(texts)
  const form = formOf(table, key, values?.['count'], languageOf(environment()))
  return fill(form ? table[form]! : key, values)
}

/** How a language says the units of time with each kind of number that it tells apart; "#" is the number. */
function units(forms: { other: string; [form: string]: string }): Texts {
  const keys = ['Minutes', 'Hours', 'Days', 'Weeks', 'Months', 'Years']
  return Object.fromEntries(
    Object.entries({ one: forms.other, ...forms }).flatMap(([form, words]) =>
      words.split(', ').map((word, index) => [`${keys[index]}_${form}`, word.replace('#', '{{count}}')]),
    ),
  )
}
