import { documentPalette } from 'vorla-web/graphics/documentpalette'
import { ChoicePalette, MenuPalette } from 'vorla-web/graphics/menupalette'
import type { Export } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import type { Medium } from './curriculum'
import { levels, type Notation } from './levels'
import { media } from './reading'
import { formats, type Format } from './report/formats'

type Get = L10n['get']

const button = (id: string) => document.getElementById(id)!

export function exportPalette<Work>(
  get: Get,
  read: () => Work,
  make: (format: Format, work: Work) => Promise<Export>,
): void {
  const items = formats.map((format) => ({
    id: `${format}-export`,
    label: get(`Export${format.toUpperCase()}`),
    icon: `icons/export-${format}.svg`,
    read,
    make: (work: Work) => make(format, work),
  }))
  documentPalette(button('export-button'), get('Export'), items, get('ExportFailed'))
}

export function mediaPalette(get: Get, onChoose: (medium: Medium) => void): MenuPalette {
  const icons = { image: 'photo', audio: 'audio', video: 'video' }
  const uploads = { image: 'UploadImage', audio: 'UploadAudio', video: 'UploadVideo' }
  return new MenuPalette(
    button('upload-button'),
    get('UploadMedia'),
    media.map((medium) => ({
      id: `${medium}-upload`,
      label: get(uploads[medium]),
      icon: `icons/${icons[medium]}.svg`,
      onPress: () => onChoose(medium),
    })),
  )
}

/** Each notation shows the grades that it gives. */
export function notationPalette(get: Get, onChoose: (notation: Notation) => void): ChoicePalette<Notation> {
  const notations = [1, 2, 3, 4] as const
  const palette = new ChoicePalette<Notation>(button('notation-button'), get('NotationLevel'), {
    event: 'notation-selected',
    field: 'level',
    mark: 'active',
    layout: 'rows',
    items: notations.map((notation) => ({ id: `level-${notation}`, value: notation })),
  })
  notations.forEach((notation, index) => {
    const grades = levels[notation].toReversed().map(({ grade, name, colors }) => {
      const sign = document.createElement('span')
      sign.className = 'grade'
      sign.title = get(name)
      sign.textContent = grade || (name === 'LevelAcquired' ? '★' : '')
      Object.assign(sign.style, { background: colors.fill, color: colors.stroke, borderColor: colors.stroke })
      return sign
    })
    palette.buttons[index]!.append(...grades)
  })
  palette.addEventListener('notation-selected', () => onChoose(palette.value!))
  return palette
}
