import { choices, itemButton, MenuPalette, SliderPalette } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import type { L10n } from 'vorla-web/l10n'
import {
  blinkTimes,
  letterSizes,
  longestMessage,
  sizes,
  templates,
  type Change,
  type Design,
  type MessageStyle,
} from './design'

/** What the palettes see and change. */
export interface Desk {
  design(): Design
  change(change: Change): void
  /** In points; they are smaller than she wants where they have no room. */
  seenLetters(): number
}

const button = (id: string) => document.getElementById(`${id}-button`)!

/** Gives what shows the design in them, after each change. */
export function makePalettes(l10n: L10n, desk: Desk): () => void {
  templatePalette(l10n, desk)
  zoomPalette(l10n, desk)
  const shown = [speedPalette(l10n, desk), textPalette(l10n, desk)]
  return () => shown.forEach((show) => show(desk.design()))
}

type Show = (design: Design) => void

function templatePalette(l10n: L10n, { change }: Desk) {
  const items = templates.map(({ name, image, design }, index) => ({
    id: `template-${index}`,
    label: name,
    icon: `images/${image}`,
    onPress: () => change(design),
  }))
  new MenuPalette(button('list'), l10n.get('Templates'), items, { id: 'templatepalette' })
}

function speedPalette(l10n: L10n, { design, change }: Desk): Show {
  const { least, most } = blinkTimes
  // To the right is faster.
  const speedOf = ({ blinkTime }: Design) => (most - blinkTime) / 10
  const palette = new SliderPalette(button('speed'), l10n.get('Speed'), {
    id: 'speedpalette',
    min: 0,
    max: (most - least) / 10,
    step: 10,
    value: speedOf(design()),
    label: () => '',
  })
  palette.nameParts({ '.palette-title': 'speedlabel', input: 'speedvalue' })
  palette.addEventListener('changed', () => change({ blinkTime: most - 10 * palette.value }))
  return (design) => (palette.value = speedOf(design))
}

const zooms = [
  { id: 'zoom-out', label: 'ZoomOut', zoom: (size: number) => Math.max(sizes.least, size - 10) },
  { id: 'zoom-in', label: 'ZoomIn', zoom: (size: number) => Math.min(sizes.most, size + 10) },
  { id: 'zoom-original', label: 'ZoomOriginal', zoom: () => sizes.usual },
]

/** It stays open: one press is rarely enough. */
function zoomPalette(l10n: L10n, { design, change }: Desk) {
  const items = zooms.map(({ id, label, zoom }) => ({
    id,
    label: l10n.get(label),
    icon: `icons/${id}.svg`,
    onPress() {
      const size = zoom(design().size)
      if (size !== design().size) change({ size })
    },
  }))
  const layout = { id: 'zoompalette', layout: 'pictures', stay: true } as const
  new MenuPalette(button('zoom'), l10n.get('Zoom'), items, layout)
}

/** What a press makes of the letters, and when its button is marked. */
interface Lettering {
  id: string
  label: string
  next(style: MessageStyle, seen: number): Partial<MessageStyle>
  isOn?(style: MessageStyle): boolean
}

const letterings: Lettering[] = [
  {
    id: 'text-dec-size',
    label: 'Smaller',
    next: ({ size }, seen) => ({ size: Math.max(letterSizes.least, Math.min(size, seen) - 2) }),
  },
  {
    id: 'text-inc-size',
    label: 'Larger',
    next: ({ size }) => ({ size: Math.min(letterSizes.most, size + 2) }),
  },
  {
    id: 'text-set-bold',
    label: 'Bold',
    next: ({ fontWeight }) => ({ fontWeight: fontWeight === 'bold' ? 'normal' : 'bold' }),
    isOn: ({ fontWeight }) => fontWeight === 'bold',
  },
  {
    id: 'text-set-italic',
    label: 'Italic',
    next: ({ fontStyle }) => ({ fontStyle: fontStyle === 'italic' ? 'normal' : 'italic' }),
    isOn: ({ fontStyle }) => fontStyle === 'italic',
  },
]

const textColours = {
  Black: '#000000',
  Red: '#ff0000',
  DarkBlue: '#00008b',
  DarkGreen: '#006400',
  Violet: '#8b008b',
  Silver: '#c0c0c0',
  Gold: '#ffd700',
  Green: '#008000',
  Orange: '#ff4500',
  Brown: '#8b4513',
}

function textPalette(l10n: L10n, { design, change, seenLetters }: Desk): Show {
  const field = document.createElement('textarea')
  Object.assign(field, { id: 'editor', rows: 3, maxLength: longestMessage, ariaLabel: l10n.get('Text') })
  field.addEventListener('input', () => change({ message: field.value }))

  const marks: Show[] = []
  const styleButton = ({ id, label, next, isOn }: Lettering, colour?: string) => {
    const icon = colour ? undefined : `icons/${id}.svg`
    const item = itemButton({ id, label: l10n.get(label), icon }, false)
    if (colour) item.append(Object.assign(document.createElement('span'), { style: `background: ${colour}` }))
    item.addEventListener('click', () => change({ messageStyle: next(design().messageStyle, seenLetters()) }))
    if (isOn) marks.push(({ messageStyle }) => (item.ariaPressed = String(isOn(messageStyle))))
    return item
  }
  const letters = letterings.map((lettering) => styleButton(lettering))
  const colours = Object.entries(textColours).map(([label, colour]) => {
    const isOn = ({ color }: MessageStyle) => color === colour
    return styleButton({ id: `text-${label}`, label, next: () => ({ color: colour }), isOn }, colour)
  })

  const palette = new Palette(button('text'), l10n.get('Text'))
  palette.getPalette().id = 'text-palette'
  palette.setContent([field, choices(letters), choices(colours)])
  palette.nameParts({ '.palette-title': 'messageLabel' })
  return (design) => {
    if (field.value !== design.message) {
      // Another child writes too; the cursor stays where it is.
      const { selectionStart, selectionEnd } = field
      field.value = design.message
      field.setSelectionRange(selectionStart, selectionEnd)
    }
    for (const mark of marks) mark(design)
  }
}
