import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#filter-button', key: 'TutoFilter', position: 'bottom' },
  { element: '#favorite-button', key: 'TutoFavorite', position: 'bottom' },
  { element: '#library-button', key: 'TutoLibrary', position: 'bottom' },
  { element: '#exportvideo-button', key: 'TutoExportvideo', position: 'bottom' },
  { element: '#search', key: 'TutoSearch', position: 'bottom' },
  { element: '#app_item', key: 'TutoVideo' },
]
