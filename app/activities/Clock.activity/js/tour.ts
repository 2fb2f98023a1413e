import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#clock-container', position: 'right', key: 'TutoHand' },
  { element: '#simple-clock-button', position: 'bottom', key: 'TutoSimple' },
  { element: '#nice-clock-button', position: 'bottom', key: 'TutoNice' },
  { element: '#write-time-button', position: 'bottom', key: 'TutoTime' },
  { element: '#write-date-button', position: 'bottom', key: 'TutoDate' },
  { element: '#write-seconds-button', position: 'bottom', key: 'TutoSeconds' },
  { element: '#show-am-pm', position: 'bottom', key: ['ShowAmPmTitle', 'TutoShowAmPmContent'] },
  { element: '#show-mins', position: 'bottom', key: ['ShowMinsTitle', 'TutoShowMinsContent'] },
  { element: '#set-time-button', position: 'bottom', key: 'TutoSetTime' },
  { element: '#set-timeGame-button', position: 'bottom', key: 'TutoSetTimeGame' },
  { element: '#global-time-button', position: 'bottom', key: ['GlobalTime', 'TutoGlobalTimeContent'] },
]
