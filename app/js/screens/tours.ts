import { h, render } from 'vue'
import { startTour, type Tour, type TourStep } from 'vorla-web/tour'
import Icon, { type IconProps } from '../components/Icon.vue'
import { constant } from '../platform'
import { firstTour, loginTour } from './account/tour'
import { activitiesTour, homeTour, listTour } from './home/tour'
import { journalTour } from './journal/tour'
import { neighbourhoodTour } from './neighbourhood/tour'
import { t } from '../modules/localization'
import type { TourView } from '../modules/tutorial'

/** A bubble with the texts "TutoUserTitle" and "TutoUserContent" has the key "TutoUser". */
export interface Bubble extends Pick<TourStep, 'element' | 'position'> {
  key: string
  title?: string
  content?: string
  icon?: IconProps
}

/** The bubbles of a screen; those whose element isn't on it are left out. */
export type Bubbles = (view: TourView) => Bubble[]

const tours: Record<string, Bubbles | undefined> = {
  [constant.firstscreen]: firstTour,
  [constant.authscreen]: loginTour,
  [constant.homeview]: homeTour,
  [constant.listview]: listTour,
  [constant.activities]: activitiesTour,
  [constant.journal]: journalTour,
  [constant.neighborhood]: neighbourhoodTour,
}

export function runTour(view: string, options: TourView): Tour | undefined {
  const bubbles = tours[view]?.(options) ?? []
  if (!bubbles.length) return void console.log('Tutorial not found for view:', view)
  return startTour(bubbles.map(toStep), {
    start: options.startFromIndex,
    labels: { prev: t('TutoPrev'), next: t('TutoNext'), end: t('TutoEnd') },
    lastButton: 'end',
    drop: 'unseen',
    escape: false,
    lockElement: true,
    darkness: 1 / 3,
  })
}

function toStep({ key, title, content, icon, ...place }: Bubble): TourStep {
  const text = t(content ?? `${key}Content`, { defaultValue: '' })
  return {
    ...place,
    title: title ?? t(`${key}Title`),
    intro: icon ? `<div class="tour-icon">${renderIconToHTML(icon)}<span>${text}</span></div>` : text,
  }
}

/** An icon as the screens draw it, for the markup of a bubble. */
export function renderIconToHTML(icon: IconProps): string {
  const container = document.createElement('div')
  render(h(Icon, { size: 72, disableHoverEffect: true, ...icon }), container)
  const markup = container.innerHTML
  render(null, container)
  return markup
}
