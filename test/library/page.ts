import * as activity from 'vorla-web/activity/activity'
import * as datastore from 'vorla-web/datastore'
import * as chooser from 'vorla-web/graphics/journalchooser'
import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { frameLoop } from 'vorla-web/kit/frames'
import { pictureFromJournal } from 'vorla-web/kit/journal'
import { followKeys } from 'vorla-web/kit/keys'
import { mediumElement } from 'vorla-web/kit/media'
import { followPointer } from 'vorla-web/kit/pointer'
import { quickSounds } from 'vorla-web/kit/quicksounds'
import { shareSession } from 'vorla-web/kit/session'
import { startPage } from 'vorla-web/kit/start'
import { drawingSurface } from 'vorla-web/kit/surface'
import { startTour } from 'vorla-web/tour'

/** What journeys reach from outside, on a page that has a toolbar and nothing else. */
const library = {
  ...activity,
  ...datastore,
  chooser,
  ChoicePalette,
  PresencePalette,
  drawingSurface,
  followKeys,
  followPointer,
  frameLoop,
  mediumElement,
  pictureFromJournal,
  quickSounds,
  shareSession,
  startPage,
  startTour,
}

export type Library = typeof library
declare global {
  interface Window {
    library: Library
  }
}
window.library = library
