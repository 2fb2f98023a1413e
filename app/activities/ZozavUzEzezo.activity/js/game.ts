import type { Mode } from './regions'

/** In milliseconds: how long a fade or a flight takes, and of what pauses are made. */
export const beat = 1500

/** What a game does on the map and above it; each promise tells that it is over. */
export interface Stage {
  /** Names a country, which comes next or is to be found, until the name has gone again. */
  announce(country: string): Promise<void>
  congratulate(): void
  /** Takes away at once what is announced. */
  hush(): void
  flyTo(country: string): Promise<void>
  flyHome(): Promise<void>
  colour(country: string): void
  pause(ms: number): Promise<void>
  /** Mode, or whether a game runs, has changed. */
  changed(): void
}

/**
 * A tour from country to country, or a quiz in which the child finds them, until each had its turn. Whoever begins
 * something new takes the next `turn`; what belongs to an older one does nothing any more.
 */
export class Game {
  mode: Mode = 'Coloring'
  running = false
  /** Who had their turn. */
  found = new Set<string>()

  private countries: string[] = []
  private target: string | null = null
  private turn = 0
  private away = false
  private looking = false

  constructor(
    private readonly stage: Stage,
    private readonly random = Math.random,
  ) {}

  /** Begins with the countries of another region. */
  enter(countries: string[], found: string[] = []) {
    this.turn++
    this.stage.hush()
    this.countries = countries
    this.found = new Set(found)
    this.target = null
    this.away = this.looking = this.running = false
    this.stage.changed()
  }

  /** A running game goes on in the new mode. */
  setMode(mode: Mode) {
    this.mode = mode
    this.stage.changed()
    if (this.running && this.looking && this.target && mode !== 'Coloring') void this.announce(this.target)
  }

  /** Starts, or stops: then the tour still comes home from where it is. */
  toggle() {
    if (this.countries.length === 0) return
    if (this.mode === 'Coloring') this.mode = 'Tour'
    this.running = !this.running
    this.stage.changed()
    if (!this.running) return
    if (this.away) void this.flyHome()
    void this.next()
  }

  /** A press on countries during a quiz. It doesn't disturb a tour. */
  async press(countries: string[]) {
    const { target, mode } = this
    if (!target || mode !== 'Interactive' || countries.length === 0) return
    if (!countries.includes(target)) {
      if (this.running) await this.announce(target)
      return
    }
    const turn = ++this.turn
    this.stage.hush()
    this.find(target)
    await this.stage.pause(2 * beat)
    if (turn === this.turn) await this.next()
  }

  private async next() {
    if (!this.running) return
    const left = this.countries.filter((country) => !this.found.has(country))
    this.target = left[Math.floor(this.random() * left.length)] ?? null
    if (this.target) await this.announce(this.target)
    else this.finish()
  }

  private async announce(country: string) {
    const turn = ++this.turn
    this.looking = false
    await this.stage.announce(country)
    if (turn !== this.turn) return
    if (this.mode === 'Tour') await this.visit(country, turn)
    else this.looking = true
  }

  private async visit(country: string, turn: number) {
    this.away = true
    await this.stage.flyTo(country)
    await this.stage.pause(beat)
    if (turn !== this.turn) return
    this.find(country)
    await this.stage.pause(2 * beat)
    if (turn !== this.turn) return
    await this.flyHome()
    if (turn === this.turn) await this.next()
  }

  private async flyHome() {
    this.away = false
    await this.stage.flyHome()
  }

  private find(country: string) {
    this.found.add(country)
    this.target = null
    this.looking = false
    this.stage.colour(country)
  }

  private finish() {
    this.running = false
    this.mode = 'Coloring'
    this.found.clear()
    this.stage.changed()
    this.stage.congratulate()
  }
}
