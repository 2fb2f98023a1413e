import { close, collection, open } from 'vorla-web/graphics/journalchooser'
import { pictureOf, withinSize } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'

const colours = {
  white: '#ffffff',
  silver: '#919496',
  black: '#000000',
  purple: '#5E008C',
  violet: '#A700FF',
  yellow: '#FFFA00',
  lightBlue: '#00A0FF',
  darkGreen: '#008009',
  orange: '#FF8F00',
  darkBlue: '#005FE4',
  lightGreen: '#00EA11',
  red: '#FF2B34',
}

/** A picture or a colour that the child chooses for the board; null when she doesn't. */
export async function chooseBackground(l10n: L10n): Promise<{ image: string } | { colour: string } | null> {
  const filters = [{ mimetype: 'image/png' }, { mimetype: 'image/jpeg' }]
  const chosen = await open({ filters, features: [plainColours(l10n)] })
  if (!chosen) return null
  if ('colour' in chosen) return { colour: String(chosen.colour) }
  const picture = await pictureOf(chosen)
  return picture && { image: await withinSize(picture.url, {}) }
}

const plainColours = (l10n: L10n) =>
  collection(
    {
      id: 'background-color-button',
      title: l10n.get('titleBackgroundColor'),
      placeholder: l10n.get('holderSearchBackgroundColor'),
      icon: 'lib/vorla-web/graphics/icons/actions/tool-bucket.svg',
    },
    () =>
      Object.entries(colours).map(([name, colour]) => ({
        text: l10n.get(name),
        colour,
        onChoose: () => close({ colour }),
      })),
  )
