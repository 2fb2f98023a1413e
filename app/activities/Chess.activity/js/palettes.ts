import { watch, type Ref } from 'vue'
import { ChoicePalette, SliderPalette } from 'vorla-web/graphics/menupalette'
import type { L10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import type { Play } from './play'

/** A slider from 0 to 100 with a step for each level. */
export function levelPalette(button: HTMLElement, l10n: L10n, level: Ref<number>): void {
  const palette = new SliderPalette(button, l10n.get('Level'), {
    id: 'computerLevel-palette',
    event: 'computerlevelChanged',
    min: 0,
    max: 100,
    step: 25,
    value: 25 * (level.value - 1),
    label: (value) => String(value / 25 + 1),
  })
  palette.addEventListener('computerlevelChanged', () => (level.value = palette.value / 25 + 1))
}

export function clockPalette(button: HTMLElement, l10n: L10n, play: Play): void {
  const palette = new ChoicePalette(button, l10n.get('SetClock'), {
    id: 'clock-palette',
    event: 'clockSelected',
    field: 'index',
    items: [
      { id: 'disabled-clock', value: 0, label: l10n.get('NoClock') },
      { id: 'lightning-clock', value: 1, label: l10n.get('Lightning') },
      { id: 'blitz-clock', value: 2, label: l10n.get('Blitz') },
      { id: 'tournament-clock', value: 3, label: l10n.get('Tournament') },
    ],
  })
  const mark = () => palette.select(play.table.value.clock, true)
  palette.addEventListener('clockSelected', () => {
    if (play.chooseClock(palette.value!) && play.opponent.value) notice(l10n.get('ClockChanged'))
    mark() // it may be too late for another one
  })
  watch(play.table, mark, { immediate: true })
}
