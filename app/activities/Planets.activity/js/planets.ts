/**
 * Describes one planet, and the table below holds the eight that the activity knows. The table is
 * checked against this type but keeps its literal values, so the names in it also form the type
 * PlanetName. The drawing code, the facts panel and the saved view all rely on those names.
 */
export interface Planet {
  /**
   * Also used in lower case for the file of its map: Mars is drawn with marsmap.jpg. The panel
   * takes it as a key for translation.
   */
  name: string
  /**
   * Without its space this is a key for translation, 'Gas Giant' giving 'GasGiant'. Only the first
   * space is removed there, so a new type may have one at most.
   */
  type: 'Terrestrial' | 'Gas Giant' | 'Ice Giant'
  /** In days of the earth. */
  year: number
  /** In 10²⁴ kilograms. */
  mass: number
  /** The average, in degrees Celsius. */
  temperature: number
  /** Known in 2025. */
  moons: number
  /** At the equator, in kilometres. */
  radius: number
  /** The average, in kilometres. */
  distancefromsun: number
}

/** From the sun outwards. Masses, temperatures and distances are those that NASA names. */
export const planets = [
  {
    name: 'Mercury',
    type: 'Terrestrial',
    year: 88,
    mass: 0.33,
    temperature: 167,
    moons: 0,
    radius: 2441,
    distancefromsun: 57_900_000,
  },
  {
    name: 'Venus',
    type: 'Terrestrial',
    year: 225,
    mass: 4.87,
    temperature: 464,
    moons: 0,
    radius: 6052,
    distancefromsun: 108_200_000,
  },
  {
    name: 'Earth',
    type: 'Terrestrial',
    year: 365,
    mass: 5.97,
    temperature: 15,
    moons: 1,
    radius: 6378,
    distancefromsun: 149_600_000,
  },
  {
    name: 'Mars',
    type: 'Terrestrial',
    year: 687,
    mass: 0.642,
    temperature: -65,
    moons: 2,
    radius: 3396,
    distancefromsun: 228_000_000,
  },
  {
    name: 'Jupiter',
    type: 'Gas Giant',
    year: 4333,
    mass: 1898,
    temperature: -110,
    moons: 97,
    radius: 71_492,
    distancefromsun: 778_500_000,
  },
  {
    name: 'Saturn',
    type: 'Gas Giant',
    year: 10_759,
    mass: 568,
    temperature: -140,
    moons: 274,
    radius: 60_268,
    distancefromsun: 1_432_000_000,
  },
  {
    name: 'Uranus',
    type: 'Ice Giant',
    year: 30_685,
    mass: 86.8,
    temperature: -195,
    moons: 29,
    radius: 25_559,
    distancefromsun: 2_867_000_000,
  },
  {
    name: 'Neptune',
    type: 'Ice Giant',
    year: 60_189,
    mass: 102,
    temperature: -200,
    moons: 16,
    radius: 24_764,
    distancefromsun: 4_515_000_000,
  },
] as const satisfies Planet[]

/**
 * Follows the table: a planet added there widens this type by itself.
 */
export type PlanetName = (typeof planets)[number]['name']

/**
 * Takes anything, since saved data is looked up here too. The match is exact, so 'saturn', null or
 * 'Pluto' give undefined.
 */
export const planetNamed = (name: unknown) => planets.find((planet) => planet.name === name)
