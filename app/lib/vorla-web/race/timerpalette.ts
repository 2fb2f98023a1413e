import ten from '../graphics/icons/race/timer-10.svg'
import two from '../graphics/icons/race/timer-2.svg'
import five from '../graphics/icons/race/timer-5.svg'
import endless from '../graphics/icons/race/timer-0.svg'
import { ChoicePalette } from '../graphics/menupalette'
import { durations } from './gameclock'
import { say } from './texts'

const ids = ['no-timer-button', 'first-timer-button', 'second-timer-button', 'third-timer-button']
const pictures = [endless, two, five, ten]

/** No end, or two, five or ten minutes: raises "timer-selected" with the `index` of the item, which is also its `value`. */
export class TimerPalette extends ChoicePalette<number> {
  constructor(invoker: HTMLElement) {
    super(invoker, say('timer'), {
      id: 'timer-palette',
      event: 'timer-selected',
      field: 'index',
      items: durations.map((seconds, value) => ({
        id: ids[value]!,
        value,
        label: seconds ? say('minutes', { count: seconds / 60 }) : say('noTimer'),
        icon: pictures[value]!,
      })),
    })
    this.select(0, true)
  }
}
