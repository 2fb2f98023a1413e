import type { L10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'
import { pictureOf } from './pieces'
import { bishop, king, knight, pawn, queen, rook } from './position'

export const tour = (l10n: L10n): TourStep[] => {
  /** Shows where a piece may go. */
  const lesson = (name: string, piece: number): TourStep => {
    const key = `Tuto${name}`
    const intro = document.createElement('div')
    const picture = (address: string, size: number) =>
      Object.assign(new Image(size, size), { src: address, alt: '' })
    const way = picture(`images/${name.toLowerCase()}_tutorial.svg`, 250)
    way.className = 'lesson'
    intro.append(l10n.get(`${key}Content`), picture(pictureOf(piece), 50), way)
    return { key, intro }
  }
  return [
    { key: 'TutoWelcome' },
    { element: '#board', position: 'right', key: 'TutoBoard' },
    { element: '#player-clock', position: 'left', key: 'TutoPlayerClock' },
    { element: '#opponent-clock', position: 'left', key: 'TutoOpponentClock' },
    { element: '#flagDiv', position: 'left', key: 'TutoFlag' },
    { element: '#moves-container', position: 'top', key: 'TutoMoves' },
    { element: '#network-button', position: 'bottom', key: 'TutoNetwork' },
    { element: '#new-button', position: 'bottom', key: 'TutoRestart' },
    { element: '#undo-button', position: 'bottom', key: 'TutoUndo' },
    { element: '#level-button', position: 'bottom', key: 'TutoComputerLevel' },
    { element: '#clock-button', position: 'bottom', key: 'TutoClock' },
    { element: '#color-button', position: 'bottom', key: 'TutoColorChange' },
    { key: 'TutoBasic' },
    { key: 'TutoAim' },
    lesson('Pawn', pawn),
    lesson('Knight', knight),
    lesson('Bishop', bishop),
    lesson('Rook', rook),
    lesson('Queen', queen),
    lesson('King', king),
    { key: 'TutoPawnPromotion' },
    { key: 'TutoCastling' },
    { key: 'TutoDraw' },
  ]
}
