import * as activity from 'vorla-web/activity/activity'
import * as datastore from 'vorla-web/datastore'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { shareSession } from 'vorla-web/kit/session'
import { startPage } from 'vorla-web/kit/start'

/** What journeys reach from outside, on a page that has a toolbar and nothing else. */
const library = { ...activity, ...datastore, PresencePalette, shareSession, startPage }

export type Library = typeof library
declare global {
  interface Window {
    library: Library
  }
}
window.library = library
