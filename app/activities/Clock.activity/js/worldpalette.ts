import { Palette } from 'vorla-web/graphics/palette'
import { inUserLanguage, type L10n } from 'vorla-web/l10n'
import { formatUtcOffset, placesByOffset, timezoneKeys } from './worldtime'

interface Choice {
  selected(): string
  select(timezoneId: string): void
}

const comma = inUserLanguage({ en: ', ', ar: '، ', ja: '、' })

/** The places of the world, a line for each time. Pressing a line again goes on to its next place. */
export class WorldPalette extends Palette {
  constructor(button: HTMLElement, l10n: L10n, choice: Choice) {
    super(button, l10n.get('ChooseLocation'))
    this.getPalette().id = 'world-palette'

    const names = new Map<string, HTMLElement>()
    const line = (ids: string[], beginning = '') => {
      const row = document.createElement('button')
      row.type = 'button'
      row.className = 'palette-item'
      const places = document.createElement('span')
      for (const id of ids) {
        const name = document.createElement('span')
        name.textContent = l10n.get(timezoneKeys[id]!)
        names.set(id, name)
        places.append(places.hasChildNodes() ? comma : beginning, name)
      }
      row.append(places)
      let next = 0
      row.addEventListener('click', () => {
        choice.select(ids[next]!)
        next = (next + 1) % ids.length
        this.popDown()
      })
      return row
    }
    const groups = placesByOffset(new Date())
    this.setContent([
      line(['local']),
      ...groups.map(({ offset, ids }) => line(ids, `${formatUtcOffset(offset)}: `)),
    ])

    button.addEventListener('click', () => {
      for (const [id, name] of names) {
        const chosen = id === choice.selected()
        name.classList.toggle('active', chosen)
      }
      for (const row of this.getPalette().querySelectorAll('.palette-item')) {
        row.classList.toggle('palette-item-selected', row.querySelector('.active') !== null)
      }
    })
  }
}
