import { fill, inUserLanguage } from '../../l10n'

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
  ...counted('minute minutes hour hours day days week weeks month months year years'),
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
    ...counted('minute minutes heure heures jour jours semaine semaines mois mois année années'),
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
    ...counted('minuto minutos hora horas día días semana semanas mes meses año años'),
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
    ...counted('minuto minutos hora horas dia dias semana semanas mês meses ano anos'),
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
    ...counted('Minute Minuten Stunde Stunden Tag Tagen Woche Wochen Monat Monaten Jahr Jahren'),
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
    ...counted('min min godz. godz. dzień dni tydz. tyg. mies. mies. rok lata'),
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
    ...counted('دقيقة دقيقة ساعة ساعة يوم أيام أسبوع أسابيع شهر أشهر سنة سنوات'),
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
    ...counted('ふん ふん じかん じかん にち にち しゅうかん しゅうかん かげつ かげつ ねん ねん'),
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
    ...counted('nkeji nkeji awa awa ụbọchị ụbọchị izu izu ọnwa ọnwa afọ afọ'),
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
    ...counted('ìṣẹ́jú ìṣẹ́jú wákàtí wákàtí ọjọ́ ọjọ́ ọ̀sẹ̀ ọ̀sẹ̀ oṣù oṣù ọdún ọdún'),
  },
}

/** The words for one and for several of each unit, from minutes to years. */
function counted(words: string): Texts {
  const pairs = words.split(' ')
  const units = ['Minutes', 'Hours', 'Days', 'Weeks', 'Months', 'Years']
  return Object.fromEntries(
    units.flatMap((unit, index) => [
      [`${unit}_one`, pairs[index * 2]!],
      [`${unit}_other`, pairs[index * 2 + 1]!],
    ]),
  )
}

export function text(key: string, values?: Record<string, unknown>): string {
  return fill(inUserLanguage<Texts>(texts)[key] ?? key, values)
}

/** Sources name texts of this table as "$key"; anything else is a text itself. */
export const label = (title: string): string => (title.startsWith('$') ? text(title.slice(1)) : title)
