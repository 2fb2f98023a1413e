import { isList } from 'vorla-web/kit/checks'
import { spotOf } from './places'
import { isView, type ViewName } from './views'

/** What the journal keeps: figures and star names are shown, the place, and how the sky becomes flat. */
export type SkyState = [figures: boolean, starNames: boolean, place: string, view: ViewName]

export const newSky: SkyState = [true, false, '55.3781,-3.4360', 'stereo']

/** Throws when it isn't a sky at all: then the journal's entry stays as it is. */
export function skyFrom(saved: unknown): SkyState {
  if (!isList(saved, 4) || typeof (saved[0] ?? true) !== 'boolean') throw new Error('Not a sky')
  const [figures, starNames, place, view] = saved
  return [
    figures !== false,
    starNames === true,
    spotOf(place) ? (place as string) : newSky[2],
    isView(view) ? view : newSky[3],
  ]
}
