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

const texts = {
  en,
  fr: {
    ...en,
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
    ...en,
    titleJournal: 'Diario',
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
    ...en,
    titleJournal: 'Diário',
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
