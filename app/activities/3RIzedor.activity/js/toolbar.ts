import { brightColours, ColorPalette } from 'vorla-web/graphics/colorpalette'
import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import type { L10n } from 'vorla-web/l10n'
import { viewpointButtons } from 'vorla-web/viewpoint/buttons'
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

const floors: { id: BoardName; key: string; icon: string }[] = [
  { id: 'green-board', key: 'GreenHighFriction', icon: 'images/green-board.jpeg' },
  { id: 'default', key: 'DefaultMediumFriction', icon: 'images/grey-board.svg' },
  { id: 'wood', key: 'WoodLowFriction', icon: boards.wood.picture },
]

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

  viewpointButtons(view, l10n, { narrowsFrom: 10, widensTo: 75 })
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
    const options = { colours: brightColours, sliders: true, tint: true, event, on: document }
    const palette = new ColorPalette(button(id), l10n.get(title), options)
    document.addEventListener(event, () => (hand[part] = palette.getColor()))
    palette.setColor(hand[part], true)
  }
}
