/*
 * Fills two palettes that belong to buttons: one to choose the mode and region of the map, one to
 * zoom it. The first only emits what a press would lead to; whoever listens calls show(), which
 * sets the labels and the point from which the next press counts. The second calls the given map
 * directly and keeps no state.
 */
import { itemButton, MenuPalette } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import type { L10n } from 'vorla-web/l10n'
import { modes, regionNames, type Mode, type Region } from './regions'

/** Two lists that go round, each between its arrows. Tells what was chosen by "mode" and "region". */
export class ModePalette extends Palette {
  private readonly modeLabel = document.createElement('div')
  private readonly regionLabel = new Image()
  private mode: Mode = 'Coloring'
  private region: Region = 'World'

  constructor(
    button: HTMLElement,
    private readonly l10n: L10n,
  ) {
    super(button, l10n.get('Mode.title'))
    this.modeLabel.id = 'modelabel'
    this.regionLabel.id = 'regionlabel'
    const grid = document.createElement('div')
    grid.className = 'modepalette'
    grid.append(
      ...this.between('mode', this.modeLabel, (step) => {
        // Reports the neighbour in the list but leaves this.mode alone: without a show()
        // afterwards the next press would give the same mode again.
        this.emit('mode', { mode: around(modes, this.mode, step) })
      }),
      ...this.between('region', this.regionLabel, (step) => {
        this.emit('region', { region: around(regionNames, this.region, step) })
      }),
    )
    this.setContent([grid])
    this.show(this.mode, this.region)
  }

  /**
   * Emits nothing, so a listener can call it in answer to an event without starting a loop.
   */
  show(mode: Mode, region: Region) {
    this.mode = mode
    this.region = region
    this.modeLabel.textContent = this.l10n.get(mode)
    this.modeLabel.style.backgroundImage = `url(icons/${mode.toLowerCase()}.svg)`
    this.regionLabel.src = `icons/${region.toLowerCase()}.svg`
    this.regionLabel.alt = this.regionLabel.title = this.l10n.get(region)
  }

  /** The left arrow goes on in the list, the right one back. */
  private between(what: 'mode' | 'region', label: HTMLElement, go: (step: 1 | -1) => void) {
    const arrow = (side: 'prev' | 'next', step: 1 | -1) => {
      const id = `${what}-button-${side}`
      const button = itemButton({ id, label: this.l10n.get(id), icon: `icons/${side}.svg` }, false)
      button.addEventListener('click', () => go(step))
      return button
    }
    return [arrow('prev', 1), label, arrow('next', -1)]
  }
}

/**
 * A remainder keeps its sign and at() counts negative places from the end: of three modes, -1 from
 * the first gives at(-1), the last, and 1 from the last gives 3 % 3 = 0, the first.
 */
const around = <T>(list: readonly T[], now: T, step: number): T =>
  list.at((list.indexOf(now) + step) % list.length)!

/** The level at which a window of the usual width shows the whole world. */
const wholeWorld = 2.3299654139527806

export interface Zooms {
  zoomBy(levels: number): void
  zoomTo(level: number): void
}

/** Stays open: one press is rarely enough. */
export function zoomPalette(button: HTMLElement, l10n: L10n, map: Zooms): void {
  // Each key serves three times: for the button's id, its text in l10n and its icon.
  const zooms = {
    'zoom-in': () => map.zoomBy(1),
    'zoom-out': () => map.zoomBy(-1),
    'zoom-original': () => map.zoomTo(wholeWorld),
  }
  const items = Object.entries(zooms).map(([name, onPress]) => ({
    id: `${name}-button`,
    label: l10n.get(name),
    icon: `icons/${name}.svg`,
    onPress,
  }))
  const layout = { id: 'zoom-palette', layout: 'pictures', stay: true } as const
  new MenuPalette(button, l10n.get('Zoom.title'), items, layout)
}
