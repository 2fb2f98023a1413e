/*
 * Supplies the steps of the guided tour for the view that is open: one list for the home view and
 * one for each game. The lists are plain data, and `tourOf` is the way to them. A step couples the
 * key of a text with a side and, except for the opening step of a list, with a CSS selector. Those
 * selectors have to match ids and classes in the page, so a control renamed there needs the same
 * change here.
 */
import type { TourStep } from 'vorla-web/tour'
import type { Game } from './context'

// Steps whose control isn't on view are left out.

const home: TourStep[] = [
  { position: 'bottom', key: 'TutoExplain' },
  { element: '#learn-button', position: 'right', key: 'TutoLearn' },
  { element: '#build-button', position: 'right', key: 'TutoBuild' },
  { element: '#play-game-button', position: 'left', key: 'TutoPlayGame' },
  { element: '#en-button', position: 'bottom', key: 'TutoEn' },
  { element: '#fr-button', position: 'bottom', key: 'TutoFr' },
  { element: '#pt_BR-button', position: 'bottom', key: 'TutoPt' },
  { element: '#information-button', position: 'left', key: 'TutoInfo' },
]

/**
 * The Record type asks for a list for each member of `Game`, so a new game without steps fails the
 * type check.
 */
const games: Record<Game, TourStep[]> = {
  BuildGame: [
    { position: 'bottom', key: 'TutoExplainGame' },
    { element: '#board', position: 'top', key: 'TutoBoard' },
    { element: '#home-button', position: 'bottom', key: 'TutoHome' },
    { element: '#validate-button', position: 'bottom', key: 'TutoValidate' },
    { element: '#pause-button', position: 'bottom', key: 'TutoPause' },
    { element: '#play-button', position: 'bottom', key: 'TutoPlay' },
  ],
  LearnGame: [
    { position: 'bottom', key: 'TutoExplainLearn' },
    { element: '#home-button', position: 'bottom', key: 'TutoHome' },
    { element: '.start .card', position: 'bottom', key: 'TutoStart' },
    { element: '#herbivore-box', position: 'top', key: 'TutoHerb' },
    { element: '#carnivore-box', position: 'top', key: 'TutoCarn' },
    { element: '#pause-button', position: 'bottom', key: 'TutoPause' },
    { element: '#play-button', position: 'bottom', key: 'TutoPlay' },
  ],
  PlayGame: [
    { position: 'bottom', key: 'TutoExplainPlay' },
    { element: '#canvas', position: 'top', key: 'TutoCanvas' },
    { element: '#lives', position: 'top', key: 'TutoLives' },
    { element: '#home-button', position: 'left', key: 'TutoHome' },
    { element: '#pause-button', position: 'left', key: 'TutoPause' },
    { element: '#play-button', position: 'left', key: 'TutoPlay' },
  ],
}

/**
 * Null means that no game is open. The shared array itself is returned, so a caller that changed
 * it would change later tours too.
 */
export const tourOf = (game: Game | null) => (game ? games[game] : home)
