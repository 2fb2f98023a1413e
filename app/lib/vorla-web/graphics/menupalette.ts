import { Palette } from './palette'

interface Item {
  /** Becomes the id of its button. */
  id: string
  label?: string
  /** Address of a picture. */
  icon?: string
  class?: string
}

export interface MenuItem extends Item {
  /** What it does; the page may also listen to its button. */
  onPress?(): void
}

interface Layout {
  /** Id of the palette's element. */
  id?: string
  /** "rows": pictures with words; "pictures": the word is only the tooltip. */
  layout?: 'rows' | 'pictures'
  /** Keeps the palette open after a press. */
  stay?: boolean
}

/** Buttons to press. */
export class MenuPalette extends Palette {
  readonly buttons: HTMLButtonElement[]

  constructor(
    invoker: HTMLElement,
    title: string | null,
    items: MenuItem[],
    { id, layout = 'rows', stay = false }: Layout = {},
  ) {
    super(invoker, title)
    if (id) this.getPalette().id = id
    this.buttons = items.map((item) => {
      const button = itemButton(item, layout === 'rows')
      button.addEventListener('click', () => {
        if (!stay) this.popDown()
        item.onPress?.()
      })
      return button
    })
    this.setContent(layout === 'rows' ? this.buttons : [choices(this.buttons)])
  }
}

export interface ChoiceOptions<V> extends Layout {
  /** Raised with the chosen value in `field`: "selected" and "value" if left out. */
  event?: string
  field?: string
  items: (Item & { value: V })[]
  /** Class of the chosen item. */
  mark?: string
  /** Where the event is raised, if not on the palette. */
  on?: EventTarget
}

/** Several items, one of them marked as chosen. */
export class ChoicePalette<V> extends Palette {
  readonly buttons: HTMLButtonElement[]
  value: V | null = null

  constructor(
    invoker: HTMLElement,
    title: string | null,
    private readonly options: ChoiceOptions<V>,
  ) {
    super(invoker, title)
    const { id, items, layout = items.some(({ label }) => label) ? 'rows' : 'pictures' } = options
    if (id) this.getPalette().id = id
    this.buttons = items.map((item) => itemButton(item, layout === 'rows'))
    this.buttons.forEach((button, index) => {
      button.ariaPressed = 'false'
      button.addEventListener('click', () => {
        this.select(items[index]!.value)
        if (!options.stay) this.popDown()
      })
    })
    this.setContent(layout === 'rows' ? this.buttons : [choices(this.buttons)])
  }

  /** Marks a value as chosen, and raises the event unless it is to be silent. */
  select(value: V, silent = false): void {
    const { items, mark = 'palette-item-selected', event = 'selected', field = 'value', on } = this.options
    this.value = value
    this.buttons.forEach((button, index) => {
      const chosen = items[index]!.value === value
      button.classList.toggle(mark, chosen)
      button.ariaPressed = String(chosen)
    })
    if (!silent) this.emit(event, { [field]: value }, { on })
  }
}

export interface SliderOptions {
  id?: string
  /** Raised at every move with the number in `field`: "changed" and "value" if left out. */
  event?: string
  field?: string
  min: number
  max: number
  step?: number
  value: number
  /** The text beside the slider. */
  label?(value: number): string
}

export class SliderPalette extends Palette {
  private readonly slider: HTMLInputElement
  private readonly reading = document.createElement('output')

  constructor(
    invoker: HTMLElement,
    title: string | null,
    private readonly options: SliderOptions,
  ) {
    super(invoker, title)
    const { id, event = 'changed', field = 'value', min, max, step, value } = options
    if (id) this.getPalette().id = id
    this.slider = sliderField(title ?? '', min, max, step)
    this.slider.addEventListener('input', () => {
      this.read()
      this.emit(event, { [field]: this.value })
    })
    this.reading.dir = 'ltr' // "40 × 20" is the wrong way round from the right
    const line = document.createElement('label')
    line.className = 'palette-slider'
    line.append(this.slider, this.reading)
    this.setContent([line])
    this.value = value
  }

  get value(): number {
    return this.slider.valueAsNumber
  }

  /** Moves the slider; raises nothing. */
  set value(value: number) {
    this.slider.valueAsNumber = value
    this.read()
  }

  private read() {
    this.reading.textContent = (this.options.label ?? String)(this.value)
  }
}

/** The picture is a background, so that pages can change the text and colour the picture. */
export function itemButton(item: Item, withText: boolean): HTMLButtonElement {
  const button = document.createElement('button')
  button.type = 'button'
  button.id = item.id
  button.className = `${withText ? 'palette-item' : 'palette-button'} ${item.class ?? ''}`.trim()
  if (item.icon) {
    button.style.backgroundImage = `url("${item.icon}")`
    button.classList.add('palette-picture')
  }
  if (withText) button.textContent = item.label ?? ''
  else if (item.label) button.title = item.label
  return button
}

export function choices(buttons: HTMLElement[]): HTMLElement {
  const box = document.createElement('div')
  box.className = 'palette-choices'
  box.append(...buttons)
  return box
}

export function sliderField(name: string, min: number, max: number, step = 1): HTMLInputElement {
  const slider = document.createElement('input')
  Object.assign(slider, { type: 'range', min, max, step, ariaLabel: name })
  return slider
}
