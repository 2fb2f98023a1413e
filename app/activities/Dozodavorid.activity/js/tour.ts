import type { TourStep } from 'vorla-web/tour'
import type { Place } from './saved'

// Steps whose control isn't on view are left out.

const reading: TourStep[] = [
  { element: '#case-button', position: 'bottom', key: 'TutoFont' },
  { element: '#language-button', position: 'left', key: 'TutoLang' },
  { element: '#home-button', position: 'bottom', key: 'TutoHome' },
  { element: '#back-button', position: 'bottom', key: 'TutoBack' },
]

const home: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#learn-button', position: 'top', key: 'TutoLearnButton' },
  { element: '#play-button', position: 'top', key: 'TutoPlayButton' },
  { element: '#build-button', position: 'top', key: 'TutoBuildButton' },
  { element: '#instrument-button', position: 'bottom', key: 'TutoInstrument' },
  { element: '#credits-button', position: 'left', key: 'TutoInfo' },
]

const learn: TourStep[] = [
  { key: 'TutoLearnExplain' },
  { element: '#box-4-theme', position: 'top', key: 'TutoLearnBoxTheme' },
  { element: '#box-4-collection', position: 'top', key: 'TutoLearnBoxCollection' },
  { element: '#box-4-entry', position: 'top', key: 'TutoLearnBoxEntry' },
  ...reading,
  { element: '#previous-button', position: 'bottom', key: 'TutoPrevPage' },
  { element: '#slideshow-button', position: 'bottom', key: 'TutoListen' },
  { element: '#pause-button', position: 'bottom', key: 'TutoPause' },
  { element: '#next-button', position: 'bottom', key: 'TutoNextPage' },
  { element: '#png-button', position: 'bottom', key: 'TutoPng' },
  { element: '#sound-button', position: 'bottom', key: 'TutoSound' },
]

const play: TourStep[] = [
  { key: 'TutoPlayExplain' },
  { element: '#game-1', position: 'bottom', key: 'TutoPlay1' },
  { element: '#game-2', position: 'bottom', key: 'TutoPlay2' },
  { element: '#game-3', position: 'bottom', key: 'TutoPlay3' },
  { element: '#game-4', position: 'top', key: 'TutoPlay4' },
  { element: '#game-5', position: 'top', key: 'TutoPlay5' },
  { element: '#game-6', position: 'top', key: 'TutoPlay6' },
  { element: '#entryPlayFrom', position: 'bottom', key: 'TutoPlayEntryBox' },
  { element: '#check-button', position: 'left', key: 'TutoCheck' },
  ...reading,
  { element: '#filter-button', position: 'bottom', key: 'TutoLearnBoxTheme' },
]

export const tourOf = (screen: Place['screen']) =>
  screen === null ? home : { Learn: learn, Play: play }[screen]
