import { environment } from '../../env'
import { fill, formOf, inUserLanguage, languageOf } from '../../l10n'

type Texts = Record<string, string>

const en: Texts = {
  titleJournal: 'Journal',
  titleDozodavorid: 'Dozodavorid',
  titlePhoto: 'Photo',
  titleClose: 'Cancel',
  titleChoose: 'Choose an object',
  titleFavorite: 'Favorites',
  photoName: 'Photo by {{name}}',
  holderSearchJournal: 'Search in Journal',
  holderSearchDozodavorid: 'Search in Dozodavorid',
  noMatchingEntries: 'No matching entries',
  SecondsAgo: 'Seconds ago',
  Ago: '{{time}} ago',
  TimeAndMore: '{{time}}, {{more}}',
  ...units({
    one: '# minute, # hour, # day, # week, # month, # year',
    other: '# minutes, # hours, # days, # weeks, # months, # years',
  }),
}

/** Apart from the other texts of the library, since few pages open the chooser. */
export const texts = {
  en,
  fr: {
    titleJournal: 'Journal',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'Photo',
    titleClose: 'Annuler',
    titleChoose: 'Choisir un objet',
    titleFavorite: 'Favoris',
    photoName: 'Photo par {{name}}',
    holderSearchJournal: 'Recherche dans le journal',
    holderSearchDozodavorid: 'Recherche dans Dozodavorid',
    noMatchingEntries: 'Aucune entrée correspondante',
    SecondsAgo: "A l'instant",
    Ago: 'il y a {{time}}',
    TimeAndMore: '{{time}} et {{more}}',
    ...units({
      one: '# minute, # heure, # jour, # semaine, # mois, # année',
      other: '# minutes, # heures, # jours, # semaines, # mois, # années',
    }),
  },
  es: {
    titleJournal: 'Diario',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'Photo',
    titleClose: 'Cancelar',
    titleChoose: 'Elige un objeto',
    titleFavorite: 'Favoritos',
    photoName: 'Photo por {{name}}',
    holderSearchJournal: 'Buscar en el diario',
    holderSearchDozodavorid: 'Buscar en Dozodavorid',
    noMatchingEntries: 'No hay actividades coincidentes',
    SecondsAgo: 'Segundos atrás',
    Ago: '{{time}} atrás',
    TimeAndMore: '{{time}} y {{more}}',
    ...units({
      one: '# minuto, # hora, # día, # semana, # mes, # año',
      other: '# minutos, # horas, # días, # semanas, # meses, # años',
    }),
  },
  pt: {
    titleJournal: 'Diário',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'Photo',
    titleClose: 'Cancelar',
    titleChoose: 'Escolher um objeto',
    titleFavorite: 'Favoritos',
    photoName: 'Photo por {{name}}',
    holderSearchJournal: 'Pesquisar no diário',
    holderSearchDozodavorid: 'Pesquisar no Dozodavorid',
    noMatchingEntries: 'Sem atividades correspondentes',
    SecondsAgo: 'Segundos atrás',
    Ago: '{{time}} atrás',
    TimeAndMore: '{{time}} e {{more}}',
    ...units({
      one: '# minuto, # hora, # dia, # semana, # mês, # ano',
      other: '# minutos, # horas, # dias, # semanas, # meses, # anos',
    }),
  },
  de: {
    titleJournal: 'Tagebuch',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'Foto',
    titleClose: 'Abbrechen',
    titleChoose: 'Such dir etwas aus',
    titleFavorite: 'Favoriten',
    photoName: 'Foto von {{name}}',
    holderSearchJournal: 'Im Tagebuch suchen',
    holderSearchDozodavorid: 'In Dozodavorid suchen',
    noMatchingEntries: 'Hier ist nichts, was passt.',
    SecondsAgo: 'Gerade eben',
    Ago: 'vor {{time}}',
    TimeAndMore: '{{time}} und {{more}}',
    ...units({
      one: '# Minute, # Stunde, # Tag, # Woche, # Monat, # Jahr',
      other: '# Minuten, # Stunden, # Tagen, # Wochen, # Monaten, # Jahren',
    }),
  },
  pl: {
    titleJournal: 'Dziennik',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'Zdjęcie',
    titleClose: 'Anuluj',
    titleChoose: 'Wybierz coś',
    titleFavorite: 'Ulubione',
    photoName: 'Zdjęcie, autor: {{name}}',
    holderSearchJournal: 'Szukaj w dzienniku',
    holderSearchDozodavorid: 'Szukaj w Dozodavorid',
    noMatchingEntries: 'Nie ma tu nic takiego.',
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
    titleJournal: 'اليوميات',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'صورة',
    titleClose: 'إلغاء',
    titleChoose: 'اختر شيئاً',
    titleFavorite: 'المفضلة',
    photoName: 'صورة من {{name}}',
    holderSearchJournal: 'ابحث في اليوميات',
    holderSearchDozodavorid: 'ابحث في Dozodavorid',
    noMatchingEntries: 'لا يوجد شيء كهذا هنا.',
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
    titleJournal: 'にっき',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'しゃしん',
    titleClose: 'やめる',
    titleChoose: 'ひとつ えらんでね',
    titleFavorite: 'おきにいり',
    photoName: '{{name}}の しゃしん',
    holderSearchJournal: 'にっきを さがす',
    holderSearchDozodavorid: 'Dozodavoridを さがす',
    noMatchingEntries: 'ここには みつかりません。',
    SecondsAgo: 'たったいま',
    Ago: '{{time}}まえ',
    TimeAndMore: '{{time}}{{more}}',
    ...units({ other: '#分, #じかん, #日, #しゅうかん, #かげつ, #ねん' }),
  },
  ibo: {
    titleJournal: 'Akwụkwọ ndetu',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'Foto',
    titleClose: 'Kagbuo',
    titleChoose: 'Họrọ otu ihe',
    titleFavorite: 'Ndị masịrị m',
    photoName: 'Foto {{name}} sere',
    holderSearchJournal: 'Chọọ n’akwụkwọ ndetu',
    holderSearchDozodavorid: 'Chọọ na Dozodavorid',
    noMatchingEntries: 'O nweghị ihe dị otú a ebe a.',
    SecondsAgo: 'Ugbu a',
    Ago: '{{time}} gara aga',
    TimeAndMore: '{{time}} na {{more}}',
    ...units({ other: 'nkeji #, awa #, ụbọchị #, izu #, ọnwa #, afọ #' }),
  },
  yor: {
    titleJournal: 'Ìwé ìrántí',
    titleDozodavorid: 'Dozodavorid',
    titlePhoto: 'Fọ́tò',
    titleClose: 'Fagi lé e',
    titleChoose: 'Yan nǹkan kan',
    titleFavorite: 'Ààyò',
    photoName: 'Fọ́tò láti ọwọ́ {{name}}',
    holderSearchJournal: 'Wá nínú ìwé ìrántí',
    holderSearchDozodavorid: 'Wá nínú Dozodavorid',
    noMatchingEntries: 'Kò sí irú rẹ̀ níbí.',
    SecondsAgo: 'Ní báyìí',
    Ago: '{{time}} sẹ́yìn',
    TimeAndMore: '{{time}} àti {{more}}',
    ...units({ other: 'ìṣẹ́jú #, wákàtí #, ọjọ́ #, ọ̀sẹ̀ #, oṣù #, ọdún #' }),
  },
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

export function text(key: string, values?: Record<string, unknown>): string {
  const table = inUserLanguage<Texts>(texts)
  const form = formOf(table, key, values?.count, languageOf(environment()))
  return fill(form ? table[form]! : key, values)
}

/** Sources name texts of this table as "$key"; anything else is a text itself. */
export const label = (title: string): string => (title.startsWith('$') ? text(title.slice(1)) : title)
