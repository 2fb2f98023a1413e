import { ColorPalette } from 'vorla-web/graphics/colorpalette'
import { ChoicePalette, choices, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import type { L10n } from 'vorla-web/l10n'
import { boards, type BoardName } from './boards'
import type { BoardView } from './boardview'
import type { Look } from './die'
import type { Game } from './game'
import type { Hand } from './hand'
import type { Kind } from './solids'

const tools: Record<string, Kind | null> = {
  'tetra-button': 'tetra',
  'cube-button': 'cube',
  'octa-button': 'octa',
  'deca-button': 'deca',
  'dodeca-button': 'dodeca',
  'icosa-button': 'icosa',
  'clear-button': null,
}

const looks: { id: string; value: Look; key: string; icon: string }[] = [
  { id: 'transparent-button', value: 'wires', key: 'Transparency', icon: 'icons/transparent_volume.svg' },
  { id: 'default-button', value: 'plain', key: 'Default', icon: 'icons/default_volume.svg' },
  { id: 'number-button', value: 'numbers', key: 'Number', icon: 'icons/number_volume.svg' },
]

const colours = [
  '#ff0000',
  '#00ff00',
  '#0000ff',
  '#ffff00',
  '#ff00ff',
  '#00ffff',
  '#ff8000',
  '#8000ff',
  '#0080ff',
]

const floors: { id: BoardName; key: string; icon: string }[] = [
  { id: 'green-board', key: 'GreenHighFriction', icon: 'images/green-board.jpeg' },
  { id: 'default', key: 'DefaultMediumFriction', icon: 'images/grey-board.svg' },
  { id: 'wood', key: 'WoodLowFriction', icon: boards.wood.picture },
]

/** In degrees: a smaller view shows everything larger. */
const zooms: { id: string; key: string; icon: string; change(angle: number): number }[] = [
  {
    id: 'zoom-in-button',
    key: 'ZoomIn',
    icon: 'zoom-in',
    change: (angle) => (angle >= 10 ? angle - 5 : angle),
  },
  {
    id: 'zoom-out-button',
    key: 'ZoomOut',
    icon: 'zoom-out',
    change: (angle) => (angle <= 75 ? angle + 5 : angle),
  },
  { id: 'zoom-equal-button', key: 'ZoomEqual', icon: 'zoom-original', change: () => 29 },
  { id: 'zoom-to-button', key: 'ZoomTo', icon: 'zoom-to-width', change: () => 35 },
]

const steps: Record<string, [right: number, up: number]> = {
  'up-button': [0, 1],
  'left-button': [-1, 0],
  'right-button': [1, 0],
  'down-button': [0, -1],
}

const button = (id: string) => document.getElementById(id) as HTMLButtonElement

export function bindToolbar(hand: Hand, game: Game, view: BoardView, l10n: L10n): void {
  bindTools(hand)
  bindLooks(hand, l10n)
  bindColours(hand, l10n)

  const board = new ChoicePalette<BoardName>(button('bg-button'), l10n.get('SelectBackground'), {
    id: 'bg-palette',
    items: floors.map(({ id, key, icon }) => ({ id, value: id, label: l10n.get(key), icon })),
  })
  board.addEventListener('selected', () => game.choose(board.value!))
  // Others choose too.
  button('bg-button').addEventListener('click', () => game.board && board.select(game.board, true))

  const zoom = new Palette(button('zoom-button'), l10n.get('Zoom.title'))
  zoom.getPalette().id = 'zoom-palette'
  const zoomButtons = zooms.map(({ id, key, icon, change }) => {
    const item = itemButton({ id, label: l10n.get(`${key}.title`), icon: `icons/${icon}.svg` }, false)
    item.addEventListener('click', () => (view.zoom = change(view.zoom)))
    return item
  })
  zoom.setContent([choices(zoomButtons)])

  for (const [id, [right, up]] of Object.entries(steps))
    button(id).addEventListener('click', () => view.walk(right, up))
  button('throw-button').addEventListener('click', () => game.throwAll())
}

function bindTools(hand: Hand) {
  const show = () => {
    for (const [id, kind] of Object.entries(tools)) {
      button(id).classList.toggle('active', kind === hand.kind)
      button(id).ariaPressed = String(kind === hand.kind)
    }
    document.getElementById('board')!.classList.toggle('removing', hand.kind === null)
    if (hand.kind) document.querySelector<HTMLImageElement>('#invitation img')!.src = `icons/${hand.kind}.svg`
  }
  for (const [id, kind] of Object.entries(tools))
    button(id).addEventListener('click', () => {
      hand.kind = kind
      show()
    })
  show()
}

function bindLooks(hand: Hand, l10n: L10n) {
  const palette = new ChoicePalette<Look>(button('volume-button'), l10n.get('VolumeType.title'), {
    id: 'volume-palette',
    layout: 'pictures',
    mark: 'active',
    items: looks.map(({ key, ...look }) => ({ ...look, label: l10n.get(`${key}.title`) })),
  })
  palette.addEventListener('selected', () => {
    hand.look = palette.value!
    button('volume-button').dataset['look'] = hand.look
  })
  palette.select(hand.look)
}

/** The button of a colour shows it. */
function bindColours(hand: Hand, l10n: L10n) {
  for (const [id, part, event, title] of [
    ['color-button-fill', 'colour', 'color-selected-fill', 'FillColor.title'],
    ['color-button-text', 'ink', 'color-selected-text', 'TextColor.title'],
  ] as const) {
    const options = { colours, sliders: true, tint: true, event, on: document }
    const palette = new ColorPalette(button(id), l10n.get(title), options)
    document.addEventListener(event, () => (hand[part] = palette.getColor()))
    palette.setColor(hand[part], true)
  }
}
