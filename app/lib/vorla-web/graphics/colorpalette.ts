import { say } from '../texts'
import { choices, sliderField } from './menupalette'
import { Palette } from './palette'

export interface ColorPaletteOptions {
  /** Twelve colours if left out. */
  colours?: string[]
  /** Adds sliders for red, green and blue. */
  sliders?: boolean
  /** "colorChange" if left out. */
  event?: string
  /** Where the event is raised, if not on the palette. */
  on?: EventTarget
  /** The button and the palette's header take the chosen colour. */
  tint?: boolean
}

// prettier-ignore
const twelve = [
  '#000000', '#7C838A', '#FFFFFF', '#8A5A2B',
  '#E5202B', '#FF8A1F', '#FFD60A', '#4CB944',
  '#12A5A0', '#1F6FEB', '#8B3FD9', '#FF6FB5',
]

/** For things that stand in the light: their shadows make every colour duller. */
// prettier-ignore
export const brightColours = [
  '#ff0000', '#00ff00', '#0000ff',
  '#ffff00', '#ff00ff', '#00ffff',
  '#ff8000', '#8000ff', '#0080ff',
]

/** Colours to press and, if wanted, sliders to mix one. Its event carries `color`, as "rgb(r, g, b)". */
export class ColorPalette extends Palette {
  private color = 'rgb(0, 0, 0)'
  private readonly swatches: HTMLButtonElement[]
  private readonly sliders: HTMLInputElement[]
  private readonly drawsButton: boolean

  constructor(
    invoker: HTMLElement,
    title?: string | null,
    private readonly options: ColorPaletteOptions = {},
  ) {
    super(invoker, title)
    const { colours = twelve, sliders = false } = options
    this.drawsButton = !options.tint && getComputedStyle(invoker).backgroundImage === 'none'
    this.swatches = colours.map((colour) => {
      const swatch = document.createElement('button')
      swatch.type = 'button'
      swatch.className = 'colorpalette-swatch'
      swatch.style.backgroundColor = colour
      swatch.ariaLabel = colour
      swatch.addEventListener('click', () => {
        this.setColor(colour)
        this.popDown()
      })
      return swatch
    })
    this.sliders = sliders
      ? (['red', 'green', 'blue'] as const).map((name) => sliderField(say(name), 0, 255))
      : []
    for (const slider of this.sliders) {
      slider.addEventListener('input', () => this.show(this.mixed()))
      slider.addEventListener('change', () => this.setColor(this.mixed()))
    }

    const table = choices(this.swatches)
    table.style.setProperty('--columns', String(colours.length % 4 === 0 ? 4 : 3))
    const mixer = document.createElement('div')
    mixer.className = 'colorpalette-mixer'
    mixer.append(...this.sliders)
    this.getPalette().classList.add('colorpalette')
    this.setContent(sliders ? [table, mixer] : [table])
    this.show(this.color)
  }

  getColor(): string {
    return this.color
  }

  /** Chooses a colour as a press would: the event is raised, also for the same colour, unless it is to be silent. */
  setColor(colour: string, silent = false): void {
    this.show(colour)
    if (silent) return
    const { event = 'colorChange', on } = this.options
    this.emit(event, { color: this.color }, { on })
  }

  private mixed() {
    return `rgb(${this.sliders.map(({ value }) => value).join(', ')})`
  }

  private show(colour: string) {
    const parts = components(colour)
    this.color = `rgb(${parts.join(', ')})`
    for (const swatch of this.swatches) {
      const chosen = components(swatch.style.backgroundColor).join() === parts.join()
      swatch.classList.toggle('palette-button-selected', chosen)
    }
    this.sliders.forEach((slider, index) => {
      const end = (value: number) => `rgb(${parts.map((part, i) => (i === index ? value : part)).join(', ')})`
      slider.valueAsNumber = parts[index]!
      slider.style.setProperty('--track', `linear-gradient(to right, ${end(0)}, ${end(255)})`)
    })
    if (this.options.tint) {
      const header = this.getPalette().firstElementChild as HTMLElement
      this.invoker.style.backgroundColor = header.style.backgroundColor = this.color
      header.style.color = isDark(parts) ? 'var(--paper)' : 'var(--ink)'
    }
    if (this.drawsButton) this.invoker.style.backgroundImage = disc(this.color)
  }
}

/** Red, green and blue of any colour that CSS knows; black for none. */
function components(colour: string): number[] {
  const text = /^(#[\da-f]{6}|rgb\(.*\))$/i.test(colour) ? colour : inNumbers(colour)
  return text.startsWith('#')
    ? [1, 3, 5].map((start) => parseInt(text.slice(start, start + 2), 16))
    : text
        .match(/[\d.]+/g)!
        .slice(0, 3)
        .map(Number)
}

/** A canvas knows all names, but making one takes as long as a whole palette. */
function inNumbers(colour: string): string {
  const context = document.createElement('canvas').getContext('2d')!
  context.fillStyle = colour
  return String(context.fillStyle)
}

const isDark = ([red = 0, green = 0, blue = 0]: number[]) => 0.3 * red + 0.59 * green + 0.11 * blue < 105

function disc(colour: string): string {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="55" height="55" viewBox="0 0 55 55">` +
    `<circle cx="27.5" cy="27.5" r="20" fill="${colour}" stroke="#7C838A" stroke-width="3.5"/></svg>`
  return `url("data:image/svg+xml,${encodeURIComponent(svg)}")`
}
