/*
 * Holds the steps of two guided tours, one for the home screen and one for the game, as plain data
 * in the order of showing. Each tour opens with a step tied to no element. The others name theirs
 * by a selector, so an id renamed in the page must be renamed here too.
 */
import type { TourStep } from 'vorla-web/tour'

export const homeTour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#mission-chooser', position: 'top', key: 'TutoChangeMission' },
  { element: '#start-button', position: 'top', key: 'TutoStartActivity' },
  { element: '#mission-status', position: 'top', key: 'TutoCompletedMissions' },
  { element: '#fullscreen-button', position: 'bottom', key: 'TutoFullScreenButton' },
  { element: '#stop-button', position: 'left', key: 'TutoStopButton' },
  { element: '#credits-button', position: 'left', key: 'TutoCredits' },
]

export const gameTour: TourStep[] = [
  { key: 'TutoPlayExplain' },
  { element: '#acanvas', position: 'right', key: 'TutoGame' },
  { element: '#keyboard', position: 'left', key: 'TutoPlayControls' },
  { element: '#fire-key', position: 'top', key: ['TutoPlayFire', 'TutoPlayFireContent'] },
  { element: '#wave', position: 'left', key: 'TutoWave' },
  { element: '#score', position: 'left', key: 'TutoScore' },
  { element: '#home-button', position: 'top', key: 'TutoPlayHome' },
]
