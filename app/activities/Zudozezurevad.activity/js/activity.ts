/*
 * Runs the page of the star map: buttons and palettes change the sky, a tuple of figures, star
 * names, place and view, and show() puts it on the buttons, the clock and the canvas. startPage
 * gets the functions that restore and save that tuple, while the shifted days stay beside it and
 * aren't saved. The map must exist before show() or showTime() first runs, as both draw on it.
 */
import { dateInWords } from 'vorla-web/dates'
import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { shake } from 'vorla-web/kit/shake'
import { startPage } from 'vorla-web/kit/start'
import { drawingSurface } from 'vorla-web/kit/surface'
import { createL10n } from 'vorla-web/l10n'
import { places, spotOf } from './places'
import { newSky, skyFrom, type SkyState } from './skystate'
import { drawSky } from './starmap'
import { tour } from './tour'
import { views, type ViewName } from './views'

const l10n = createL10n()
const byId = (id: string) => document.getElementById(id)!
const clock = document.querySelector<HTMLTimeElement>('.starmap_clock')!
let sky: SkyState = newSky
/** How many days the child has gone on, or back. */
let days = 0

/** The same time of day, also where clocks are changed meanwhile. */
function shownTime(): Date {
  const date = new Date()
  // Days past the end of a month carry over into the next, and negative ones go back.
  date.setDate(date.getDate() + days)
  return date
}

function show([figures, starNames, place, view]: SkyState) {
  sky = [figures, starNames, place, view]
  for (const [id, on] of [
    ['const-button', figures],
    ['star-button', starNames],
  ] as const) {
    byId(id).classList.toggle('active', on)
    byId(id).ariaPressed = String(on)
  }
  showTime()
}

/** Above which country, and when. */
function showTime() {
  // A spot found by geolocation isn't in the list, so the clock then shows the time alone.
  const country = places.find(([place]) => place === sky[2])?.[1]
  const time = dateInWords(shownTime(), l10n.getLanguage(), { timeStyle: 'short' })
  clock.textContent = country ? `${l10n.get(country)}\n${l10n.get('YourTime', { time })}` : time
  map.draw()
}

/** The sky turns as slowly as the hour hand of a clock: a new picture each minute is enough. */
function followTime() {
  // Waits for the next full minute, at 20 seconds past for 40, and works the wait out afresh each
  // time so that delays don't add up.
  setTimeout(
    () => {
      showTime()
      followTime()
    },
    60_000 - (Date.now() % 60_000),
  )
}

fullScreen()
await startPage<unknown>({
  l10n,
  // Only remembers the sky: the map that show() draws on is made further down.
  restore: (saved) => void (sky = skyFrom(saved)),
  save: () => sky,
  tour,
})

const map = drawingSurface(byId('starmap') as HTMLCanvasElement, (surface) => {
  const [figures, starNames, place, view] = sky
  drawSky(surface, { spot: spotOf(place)!, view, figures, starNames }, shownTime(), {
    language: l10n.getLanguage(),
    compass: l10n.get('Compass'),
    wanderer: (name) => l10n.get(name),
  })
})
show(sky)
followTime()

const worldPalette = new ChoicePalette<string>(byId('world-button'), l10n.get('WorldList.title'), {
  id: 'world-palette',
  items: places.map(([place, name]) => ({
    id: place,
    value: place,
    label: l10n.get(name),
    class: 'country',
  })),
})
const viewPalette = new ChoicePalette<ViewName>(byId('view-button'), l10n.get('View.title'), {
  id: 'view-palette',
  items: (Object.keys(views) as ViewName[]).map((view) => ({
    id: view,
    value: view,
    label: views[view].label,
    class: 'view',
  })),
})
// Marks the restored choices in the palettes, before the listeners that would call show() are
// added.
worldPalette.select(sky[2], true)
viewPalette.select(sky[3], true)
// with() copies the tuple but gives a plain array, hence the cast.
worldPalette.addEventListener('selected', () => show(sky.with(2, worldPalette.value!) as SkyState))
viewPalette.addEventListener('selected', () => show(sky.with(3, viewPalette.value!) as SkyState))
byId('const-button').addEventListener('click', () => show(sky.with(0, !sky[0]) as SkyState))
byId('star-button').addEventListener('click', () => show(sky.with(1, !sky[1]) as SkyState))
for (const [id, step] of [
  ['add-button', 1],
  ['minus-button', -1],
] as const)
  byId(id).addEventListener('click', () => {
    days += step
    showTime()
  })

// Asked for only when she wants it: nobody else needs to know where she is.
byId('location-button').addEventListener('click', () =>
  navigator.geolocation.getCurrentPosition(
    ({ coords: { latitude, longitude } }) => {
      // The form that spotOf() reads, so the place can be saved and restored like one of the list.
      const place = `${latitude},${longitude}`
      worldPalette.select(place, true)
      show(sky.with(2, place) as SkyState)
    },
    () => shake(byId('location-button')),
  ),
)
