import type { L10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'

export const tour = (l10n: L10n): TourStep[] => {
  const option = (element: string, title: string, intro: string): TourStep => ({
    element,
    position: 'bottom',
    title: l10n.get(title),
    intro: l10n.get(intro),
  })
  return [
    { key: 'TutoExplain' },
    { element: '#clock-container', position: 'right', key: 'TutoHand' },
    { element: '#simple-clock-button', position: 'bottom', key: 'TutoSimple' },
    { element: '#nice-clock-button', position: 'bottom', key: 'TutoNice' },
    { element: '#write-time-button', position: 'bottom', key: 'TutoTime' },
    { element: '#write-date-button', position: 'bottom', key: 'TutoDate' },
    { element: '#write-seconds-button', position: 'bottom', key: 'TutoSeconds' },
    option('#show-am-pm', 'ShowAmPmTitle', 'TutoShowAmPmContent'),
    option('#show-mins', 'ShowMinsTitle', 'TutoShowMinsContent'),
    { element: '#set-time-button', position: 'bottom', key: 'TutoSetTime' },
    { element: '#set-timeGame-button', position: 'bottom', key: 'TutoSetTimeGame' },
    option('#global-time-button', 'GlobalTime', 'TutoGlobalTimeContent'),
  ]
}
