/*
 * Joins map, announcement box, game and palettes, and holds what they share: the region, the sea
 * colour and the chosen colour. Presses on the map paint in Coloring mode and go to the game in
 * the other modes; the game acts back on map and box through the stage object it gets here. Every
 * change of region goes through `enter`, whether from the journal, a fresh start or the palette.
 * The saved state is restored before the palettes are built, so they open with the right mode and
 * region.
 */
import { ColorPalette } from 'vorla-web/graphics/colorpalette'
import { loadJson } from 'vorla-web/kit/files'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { shake } from 'vorla-web/kit/shake'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import { Announcement } from './announcement'
import { foundInGame, painted, sea, unpainted } from './colours'
import { CountryMap } from './countrymap'
import { flagOf, nameOf, pictureOf } from './countrynames'
import { Game } from './game'
import { ModePalette, zoomPalette } from './palettes'
import { countriesOf, regions, type Mode, type Region } from './regions'
import { fromSaved, toSaved, type Picture, type Saved } from './saved'
import { drawTitle } from './title'
import { tour } from './tour'

const l10n = createL10n()
const byId = (id: string) => document.getElementById(id)!
const place = byId('cmw_bg')
const runButton = byId('run-button')
const loader = byId('loader')

const map = new CountryMap(place)
const box = new Announcement()
let region: Region = 'World'
let seaColour = sea
let colour = 'rgb(0, 150, 0)'
/**
 * Stays null until the start is over, yet `changed` already runs during it through `enter`, hence
 * the optional call there.
 */
let modePalette: ModePalette | null = null

/**
 * The callbacks refer to `game` itself. That works because the constructor calls nothing on the
 * stage; a call from there would reach `game` before it has a value.
 */
const game: Game = new Game({
  announce: (country) =>
    box.show({
      above: l10n.get(game.mode === 'Interactive' ? 'Find' : 'Next'),
      text: nameOf(country, l10n),
      flag: game.mode === 'Coloring' ? null : flagOf(country),
      below: l10n.get(region),
      picture: pictureOf(country),
    }),
  congratulate: () => void box.show({ text: `${l10n.get('Congratulations')}\n${l10n.get('You_Finished')}` }),
  hush: () => box.hide(),
  flyTo: (country) => map.flyTo(country),
  flyHome: () => map.flyHome(),
  colour: (country) => map.paint(country, foundInGame()),
  pause: (ms) => new Promise((resolve) => setTimeout(resolve, ms)),
  changed() {
    runButton.classList.toggle('running', game.running)
    runButton.title = l10n.get(game.running ? 'Pause.title' : 'Play.title')
    modePalette?.show(game.mode, region)
  },
})

/** Shows the countries of a region, clean or as they were. */
async function enter(next: Region, stored?: Picture) {
  region = next
  map.clear()
  // Emptying the game ends a running tour or quiz and makes its pending steps void. Without
  // countries the run button does nothing either, until loading is over.
  game.enter([])
  loader.hidden = false
  const countries = await load(next)
  // If Europe is chosen while Asia still loads, Asia's countries are dropped on arrival. The
  // loader stays up, as the later call hides it.
  if (region !== next) return // she has gone on meanwhile
  map.show(countries, regions[next])
  // Looks can only follow `map.show`, which clears them.
  for (const [name, look] of stored?.looks ?? []) map.paint(name, look)
  game.enter(map.names, stored?.found)
  loader.hidden = true
}

/** Goes on asking: without a map there is nothing to do here. */
async function load(wanted: Region): Promise<object> {
  // Tries again two seconds after each failure and never rejects, so `enter` needs no error
  // handling.
  for (;;) {
    try {
      return await loadJson<object>(countriesOf(wanted))
    } catch (error) {
      console.warn('The countries can’t be read:', error)
      await new Promise((resolve) => setTimeout(resolve, 2000))
    }
  }
}

function paintSea(next: string) {
  seaColour = next
  place.style.backgroundColor = next
}

const named = new Set<string>()

/** Says which country was pressed, once a second. */
function tell(country: string) {
  if (named.has(country)) return
  named.add(country)
  notice(nameOf(country, l10n), { icon: flagOf(country) ?? 'flags/world.svg', ms: 1000 })
  setTimeout(() => named.delete(country), 1000)
}

/**
 * With -Infinity the first press is infinitely far from the one before, so it can't count as a
 * double press.
 */
let last = { country: '', at: -Infinity }

function paint(countries: string[]) {
  const [country] = countries
  countries.forEach(tell)
  const at = performance.now()
  // Presses on one country at 1000 and 1200 ms are 200 ms apart, so the second is skipped;
  // otherwise it would take the colour off again. For the sea, the empty name is compared.
  const twice = last.country === (country ?? '') && at - last.at < 300
  last = { country: country ?? '', at }
  if (twice) return // a double press paints like a single one
  if (!country) return paintSea(seaColour === colour ? sea : colour)
  // It must be the `unpainted` object itself, not a copy: the map compares by identity to drop a
  // country's own style and to choose the mark.
  map.paint(country, map.lookOf(country).fill_color === colour ? unpainted : painted(colour))
}

fullScreen({ toolbar: 'clear' })
await startPage<Saved>({
  l10n,
  async restore(saved) {
    const stored = fromSaved(saved)
    await enter(stored.region, stored)
    game.setMode(stored.mode)
    paintSea(stored.sea)
  },
  fresh: () => enter('World'),
  save() {
    // Takes in every country of the region, also those still unpainted, for which `lookOf` gives
    // the default.
    const looks = new Map(map.names.map((name) => [name, map.lookOf(name)]))
    const { mode, found } = game
    return toSaved({ region, mode, sea: seaColour, looks, found: [...found] }, l10n.getLanguage())
  },
  tour,
})
place.ariaLabel = l10n.get('TutoExplainTitle')
drawTitle(byId('persistent_title_div'), l10n.get('appname'))

const colours = new ColorPalette(byId('color-button'), l10n.get('Color.title'))
colours.setColor(colour, true)
colours.addEventListener('colorChange', () => (colour = colours.getColor()))
zoomPalette(byId('zoom-button'), l10n, map)
modePalette = new ModePalette(byId('mode-button'), l10n)
modePalette.show(game.mode, region)
modePalette.addEventListener('mode', (event) =>
  game.setMode((event as CustomEvent<{ mode: Mode }>).detail.mode),
)
modePalette.addEventListener('region', (event) =>
  enter((event as CustomEvent<{ region: Region }>).detail.region),
)
runButton.addEventListener('click', () => game.toggle())
map.marksCountries = () => game.mode !== 'Tour'
map.onPress = (countries) => {
  if (game.mode === 'Coloring') return paint(countries)
  void game.press(countries)
  if (!game.running) shake(runButton) // there it begins
}
