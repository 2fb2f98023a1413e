/*
 * Lists the steps of the guided tour for each mode, as functions that are given the state when a
 * tour is wanted. Each list first explains its own mode and ends with the buttons that lead to the
 * other two. The `Record` over the modes makes the type check fail when a mode has no tour.
 */
import type { TourStep } from 'vorla-web/tour'
import type { State } from './savedsound'

/**
 * The steps to the mode buttons stand apart because two tours share each of them.
 */
const toInstruments: TourStep = {
  element: '#instruments-button',
  position: 'bottom',
  key: 'TutoInstrumentInfo',
}
const toPiano: TourStep = { element: '#piano-button', position: 'bottom', key: 'TutoPianoInfo' }
const toSimon: TourStep = { element: '#simon-button', position: 'bottom', key: 'TutoSimonInfo' }

/** What is explained in each mode. */
export const tours: Record<State['mode'], (state: State) => TourStep[]> = {
  instruments: () => [
    { position: 'bottom', key: 'TutoExplain' },
    { element: '#app_items', position: 'top', key: 'TutoSounds' },
    { element: '#app_collections', position: 'bottom', key: 'TutoFilter' },
    toPiano,
    toSimon,
  ],
  // The selector is built from the state at the time of the call, so the step points at the piano
  // mode in use then.
  piano: ({ currentPianoMode }) => [
    { element: `#app_${currentPianoMode}`, position: 'bottom', key: 'TutoCurrentMode' },
    { element: '.container', position: 'top', key: 'TutoPiano' },
    toInstruments,
    toSimon,
  ],
  // As for the piano, the first step follows the current mode; the others have fixed places.
  simon: ({ currentSimonMode }) => [
    {
      element: `#app_${currentSimonMode}`,
      position: 'bottom',
      key: ['TutoCurrentModeTitle', 'TutoSimonModeContent'],
    },
    { element: '#Simon-board', position: 'top', key: 'TutoSimon' },
    { element: '#Red', position: 'left', key: 'TutoRed' },
    { element: '#Green', position: 'right', key: 'TutoGreen' },
    { element: '#Yellow', position: 'left', key: 'TutoYellow' },
    { element: '#Blue', position: 'right', key: 'TutoBlue' },
    {
      element: '#SimonStart',
      position: 'bottom',
      key: ['TutoSimonCentreInfo', 'TutoSimonCentreContent'],
    },
    {
      element: '#SimonLevel',
      position: 'bottom',
      key: ['TutoSimonLevelInfo', 'TutoSimonLevelContent'],
    },
    {
      element: '#SimonScroe',
      position: 'bottom',
      key: ['TutoSimonScoreInfo', 'TutoSimonScoreContent'],
    },
    toInstruments,
    toPiano,
  ],
}
