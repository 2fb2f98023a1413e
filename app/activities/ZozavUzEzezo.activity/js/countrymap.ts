import Feature, { type FeatureLike } from 'ol/Feature'
import OlMap from 'ol/Map'
import View, { type AnimationOptions } from 'ol/View'
import { containsCoordinate } from 'ol/extent'
import GeoJSON from 'ol/format/GeoJSON'
import { MultiPolygon, type Geometry } from 'ol/geom'
import { defaults as gestures } from 'ol/interaction/defaults'
import VectorLayer from 'ol/layer/Vector'
import VectorSource from 'ol/source/Vector'
import { Fill, Stroke, Style } from 'ol/style'
import { closedPalette } from 'vorla-web/graphics/palette'
import { trembling } from 'vorla-web/presses'
import { unpainted, type Look } from './colours'
import { beat } from './game'
import { neighbour, ways } from './neighbours'
import type { Box } from './regions'
import { middle, onMap, resolutionFor } from './view'

const styleOf = ({ stroke_color: color, stroke_width: width, fill_color }: Look) =>
  new Style({ stroke: new Stroke({ color, width }), fill: new Fill({ color: fill_color }) })

const yellow = { stroke_color: '#ff0', stroke_width: 1 }
const veil = styleOf({ ...yellow, fill_color: 'rgba(0,200,0,0.2)' })
const edge = styleOf({ ...yellow, stroke_width: 2, fill_color: 'rgba(0,0,0,0)' })

/** In metres, as all places on the map. */
const equator = 40_075_017

/** Nobody drags the earth out of sight: its middle stays between these. */
const reach = [-6e7, -1.5e7, 6e7, 2e7]

/**
 * A flight shows the countries as they were drawn before it, or it would jerk. So all are drawn, however far off, and
 * with all their corners.
 */
const renderBuffer = 1e7
class Outline extends MultiPolygon {
  override getSimplifiedGeometry = () => this
}

/** The countries of one region, to paint, to press and to fly over. */
export class CountryMap {
  /** With the names of the countries at the place of a press; none on the sea. */
  onPress: (countries: string[]) => void = () => {}
  /** Whether the country below the mouse is marked. */
  marksCountries: () => boolean = () => true

  private readonly map: OlMap
  private readonly view = new View({
    center: [0, 0],
    zoom: 2,
    multiWorld: true,
    extent: reach,
    constrainOnlyCenter: true,
    enableRotation: false,
    maxZoom: 14,
  })
  private readonly countries = new VectorSource()
  private readonly mark = new VectorSource()
  private readonly looks = new Map<string, Look>()
  private region: Box = [0, 0, 0, 0]
  /** Where the map stood when it last showed the whole region. */
  private home = ''
  private zoomGoal: number | null = null

  constructor(private readonly place: HTMLElement) {
    const layer = new VectorLayer({ source: this.countries, style: styleOf(unpainted), renderBuffer })
    this.map = new OlMap({
      target: place,
      layers: [layer],
      view: this.view,
      moveTolerance: trembling.finger,
      controls: [],
      interactions: gestures({
        doubleClickZoom: false,
        altShiftDragRotate: false,
        pinchRotate: false,
        keyboard: false,
      }),
    })
    // A painted country keeps its colour below the mark.
    const markStyle = (country: FeatureLike) => (this.lookOf(nameOf(country)) === unpainted ? veil : edge)
    new VectorLayer({ source: this.mark, style: markStyle, renderBuffer }).setMap(this.map)

    let closing = false
    place.addEventListener('pointerdown', (press) => (closing = closedPalette(press)))
    this.map.on('click', ({ pixel }) => {
      if (closing) return
      const near = { hitTolerance: 4, layerFilter: (each: unknown) => each === layer }
      this.onPress(this.map.getFeaturesAtPixel(pixel, near).map(nameOf))
    })
    this.map.on('pointermove', (event) => {
      const { pointerType } = event.originalEvent as PointerEvent
      if (event.dragging || pointerType === 'touch' || !this.marksCountries()) return
      this.markCountry(this.countryAt(event.coordinate as [number, number]))
    })
    place.addEventListener('keydown', this.followKey)
    this.map.on('change:size', () => {
      if (this.home === this.standing()) this.showAll()
    })
  }

  get names(): string[] {
    return this.countries.getFeatures().map(nameOf)
  }

  /** Shows other countries, all of them unpainted, in a box of degrees. */
  show(countries: object, region: Box) {
    this.clear()
    this.countries.addFeatures(new GeoJSON().readFeatures(countries, { featureProjection: 'EPSG:3857' }))
    for (const country of this.countries.getFeatures()) {
      country.setId(nameOf(country))
      country.setGeometry(new Outline((country.getGeometry() as MultiPolygon).getCoordinates()))
    }
    this.region = onMap(region)
    this.showAll()
  }

  clear() {
    this.countries.clear()
    this.mark.clear()
    this.looks.clear()
  }

  lookOf(country: string): Look {
    return this.looks.get(country) ?? unpainted
  }

  paint(country: string, look: Look) {
    this.looks.set(country, look)
    this.countries.getFeatureById(country)?.setStyle(look === unpainted ? undefined : styleOf(look))
    this.mark.changed()
  }

  /** Pressed again while the map still moves, it goes on from where that would have ended. */
  zoomBy(levels: number) {
    this.zoomTo((this.zoomGoal ?? this.view.getZoom()!) + levels)
  }

  zoomTo(level: number) {
    const zoom = Math.min(Math.max(level, this.view.getMinZoom()), this.view.getMaxZoom())
    this.view.cancelAnimations()
    this.zoomGoal = zoom
    this.view.animate({ zoom }, () => {
      if (this.zoomGoal === zoom) this.zoomGoal = null
    })
  }

  flyTo(country: string): Promise<void> {
    const box = boxOf(this.countries.getFeatureById(country)!)
    return this.fly(middle(box), resolutionFor(box, this.size()) * 1.2 || 100)
  }

  async flyHome(): Promise<void> {
    await this.fly(middle(this.region), resolutionFor(this.region, this.size()))
    this.home = this.standing()
  }

  private showAll() {
    this.view.cancelAnimations()
    this.view.setCenter(middle(this.region))
    this.view.setResolution(resolutionFor(this.region, this.size()))
    this.home = this.standing()
  }

  /** Backs off a little before it closes in, or before it settles. */
  private async fly(center: number[], resolution: number): Promise<void> {
    this.view.cancelAnimations()
    const now = this.view.getResolution()!
    const [first, further] = now > resolution ? [0.25, now * 1.05] : [0.75, resolution * 1.05]
    await Promise.all([
      this.animated({ center, duration: beat }),
      this.animated(
        { resolution: further, duration: first * beat },
        { resolution, duration: (1 - first) * beat },
      ),
    ])
  }

  /** Also over when the child moves the map herself. */
  private animated = (...steps: AnimationOptions[]) =>
    new Promise<boolean>((resolve) => this.view.animate(...steps, resolve))

  /** Beyond 180° the same countries lie again. */
  private countryAt([x, y]: [number, number]): Feature | undefined {
    return [x, x - equator, x + equator].flatMap((east) =>
      this.countries.getFeaturesAtCoordinate([east, y]),
    )[0]
  }

  private markCountry(country?: Feature<Geometry>) {
    const marked = this.marked()
    if (country && nameOf(country) === marked) return
    if (marked) this.mark.clear()
    if (country) this.mark.addFeature(new Feature({ geometry: country.getGeometry(), name: nameOf(country) }))
  }

  private marked = (): string | null => this.mark.getFeatures().map(nameOf)[0] ?? null

  /** Arrows go from country to country; Enter and the space bar press the marked one. */
  private followKey = (event: KeyboardEvent) => {
    const marked = this.marked()
    const way = ways[event.key]
    if (event.key === 'Enter' || event.key === ' ') {
      if (marked) this.onPress([marked])
    } else if (way && this.marksCountries()) {
      const places = new Map(this.countries.getFeatures().map((each) => [nameOf(each), middle(boxOf(each))]))
      const from = (marked && places.get(marked)) || (this.view.getCenter() as [number, number])
      const next = neighbour(from, way, places)
      if (next) this.goTo(next, places.get(next)!)
    } else return
    event.preventDefault()
  }

  private goTo(country: string, place: [number, number]) {
    this.markCountry(this.countries.getFeatureById(country)!)
    if (!containsCoordinate(this.view.calculateExtent(), place)) this.view.animate({ center: place })
  }

  private size = () => [this.place.clientWidth, this.place.clientHeight]

  private standing = () => `${this.view.getCenter()} ${this.view.getResolution()}`
}

const nameOf = (country: FeatureLike) => String(country.get('name'))
/** Where a country is looked at: without islands far off. */
const boxOf = (country: Feature) => onMap(country.get('mainland') as Box)
