import type { Config, Driver, DriveStep, PopoverDOM } from 'driver.js'
import { pageTexts } from './l10n'
import { say } from './texts'

type Side = 'top' | 'bottom' | 'left' | 'right'

export interface TourStep {
  /** A selector, or the element itself; without one the step stands in the middle of the page. */
  element?: string | Element
  title?: string
  /** Markup from our own texts, or a node for everything else. */
  intro?: string | Node
  /** "TutoSize" takes the texts "TutoSizeTitle" and "TutoSizeContent" (or "…Intro"); a pair names both. */
  key?: string | readonly [title: string, intro: string]
  position?: Side | 'auto' | `auto ${Side}`
  /** Address of a picture above the text. */
  picture?: string
  /** A selector of the toolbar button whose palette holds the element: it stands open meanwhile. */
  palette?: string
  /** False leaves the page bright. */
  backdrop?: false
  /** Height of the bright box, if it should be higher than the element. */
  boxHeight?: number
  onShow?(): void
  onHide?(): void
}

export interface TourOptions {
  labels?: { prev: string; next: string; end?: string }
  /**
   * Which steps are left out: those whose element is missing or hidden by its own style ("own"), also those
   * whose element takes no room ("unseen"), or also those that a function names.
   */
  drop?: 'own' | 'unseen' | ((element: Element) => boolean)
  /** Keeps steps whose selector finds nothing yet. */
  keepMissing?: boolean
  /** The element that is shown can't be used meanwhile; a press on it ends the tour. */
  lockElement?: boolean
  /** Whether the Escape key ends the tour. */
  escape?: boolean
  /** What stands on the last step: a button to end the tour, or "next", greyed. */
  lastButton?: 'next' | 'end'
  start?: number
  /** A tour of one step shows a greyed "next" too. */
  padSingle?: boolean
  /** How dark the rest of the page becomes: 0 to 1. */
  darkness?: number
  onStep?(step: TourStep, index: number): void
  onEnd?(): void
}

export interface Tour {
  next(): void
  previous(): void
  end(): void
  readonly index: number
}

/** In pixels: from a card to what it shows, and the least width in which its buttons have room. */
const distance = 24
const slimmest = 200

let running: Tour | null = null

/** Leads through the page, a card beside one control after the other. */
export function startTour(steps: TourStep[], options: TourOptions = {}): Tour {
  running?.end()
  const kept = stepsToShow(steps, options)
  const start = Math.min(options.start ?? 0, kept.length - 1)
  let engine: Driver | null = null
  let shown: TourStep | null = null
  let ended = false

  // What a step opens stands before its element is looked for, and is gone before the next one opens.
  function arriveAt(step: TourStep, index: number) {
    shown?.onHide?.()
    if (shown?.palette !== step.palette) {
      setPalette(shown, false)
      setPalette(step, true)
    }
    shown = step
    document.documentElement.classList.toggle('tour-bright', step.backdrop === false)
    options.onStep?.(step, index)
    step.onShow?.()
    const element = elementOf(step)
    if (element?.closest('.toolbar')) element.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }

  // From the right, the arrows on the buttons point the other way. The package leaves alone what is prevented.
  const turnArrows = (event: KeyboardEvent) => {
    const step = { ArrowLeft: tour.next, ArrowRight: tour.previous }[event.key]
    if (!step || (event.target as Element).matches(':read-write')) return
    event.preventDefault()
    if (!event.repeat) step()
  }
  if (isFromTheRight() && options.escape !== false) window.addEventListener('keydown', turnArrows, true)

  function finish() {
    if (ended) return
    ended = true
    window.removeEventListener('keydown', turnArrows, true)
    shown?.onHide?.()
    setPalette(shown, false)
    if (running === tour) running = null
    document.documentElement.classList.remove('tour-bright')
    options.onEnd?.()
  }

  const tour: Tour = {
    next: () => engine?.hasNextStep() && engine.moveNext(),
    previous: () => engine?.hasPreviousStep() && engine.movePrevious(),
    end() {
      engine?.destroy()
      finish()
    },
    get index() {
      return engine?.getActiveIndex() ?? start
    },
  }

  if (kept.length === 0) {
    queueMicrotask(finish)
    return tour
  }
  running = tour
  void loadEngine().then((driver) => {
    if (ended) return
    engine = driver({ ...settings(kept, options, arriveAt), onDestroyed: finish })
    engine.drive(start)
  })
  return tour
}

/** The steps whose element can be pointed at, and those without one. */
export function stepsToShow(steps: TourStep[], { drop = 'own', keepMissing }: TourOptions): TourStep[] {
  return steps.filter((step) => {
    const named = step.palette ?? step.element // what a closed palette holds can't be seen yet
    if (named === undefined) return true
    const element = typeof named === 'string' ? named && document.querySelector(named) : named
    if (!element) return Boolean(keepMissing && named)
    if ((element as HTMLElement).style?.display === 'none') return false
    if (drop === 'unseen') return element.getClientRects().length > 0
    return typeof drop !== 'function' || !drop(element)
  })
}

function setPalette(step: TourStep | null, open: boolean) {
  const button = step?.palette ? document.querySelector<HTMLElement>(step.palette) : null
  if (button && (button.ariaExpanded === 'true') !== open) button.click()
}

async function loadEngine() {
  const [{ driver }] = await Promise.all([
    import('driver.js'),
    import('driver.js/dist/driver.css'),
    import('./graphics/css/tour.css'),
  ])
  return driver
}

function settings(
  steps: TourStep[],
  options: TourOptions,
  arriveAt: (step: TourStep, index: number) => void,
): Config {
  const {
    lockElement = false,
    escape = true,
    lastButton = 'next',
    padSingle = false,
    darkness = 0.8,
  } = options
  const labels = {
    prev: options.labels?.prev ?? text('TutoPrev', say('back')),
    next: options.labels?.next ?? text('TutoNext', say('next')),
    end: options.labels?.end ?? text('TutoEnd', say('end')),
  }
  const endsByButton = lastButton === 'end' && !(padSingle && steps.length === 1)

  return {
    steps: steps.map((step, index) => {
      const last = index === steps.length - 1
      return driveStep(step, last && !endsByButton, () => arriveAt(step, index))
    }),
    popoverClass: 'customTooltip',
    prevBtnText: labels.prev,
    nextBtnText: labels.next,
    doneBtnText: endsByButton ? labels.end : labels.next,
    closeBtnLabel: say('end'),
    overlayOpacity: darkness,
    overlayClickBehavior: 'none',
    allowKeyboardControl: escape,
    disableActiveInteraction: lockElement,
    // "Press here", says the card, and children do: then they press again.
    onInteraction: (shown, _step, { event, driver }) => {
      if (lockElement && shown && liesOn(shown, event)) driver.destroy()
    },
    duration: 250,
    stagePadding: 5,
    stageRadius: 12,
  }
}

function liesOn(element: Element, { clientX, clientY }: MouseEvent): boolean {
  const { left, right, top, bottom } = element.getBoundingClientRect()
  return left <= clientX && clientX <= right && top <= clientY && clientY <= bottom
}

function driveStep(step: TourStep, stuck: boolean, onArrival: () => void): DriveStep {
  const { element, picture, position = 'auto', boxHeight } = step
  const { title, intro } = textsOf(step)
  let frame: HTMLElement | null = null
  return {
    element: element && boxHeight ? () => (frame = frameOver(element, boxHeight)) : element,
    popover: {
      title: title || ' ',
      description: typeof intro === 'string' ? intro || ' ' : ' ',
      side: position === 'auto' ? 'bottom' : (position.replace('auto ', '') as Side),
      align: 'center',
      ...(stuck && { disableButtons: ['next'] }),
      onPopoverRender(popover, { driver }) {
        popover.wrapper.dir = pageTexts()?.language.direction ?? 'auto'
        if (typeof intro !== 'string') popover.description.replaceChildren(intro)
        if (picture) addPicture(popover, picture, () => driver.refresh())
        const shown = elementOf(step)
        if (shown) keepBeside(popover.wrapper, shown)
      },
    },
    onHighlightStarted: onArrival,
    onHighlighted: (_element, _step, { driver }) => driver.refresh(),
    onDeselected: () => frame?.remove(),
  }
}

function textsOf({ key, title, intro }: TourStep) {
  const named =
    typeof key === 'string'
      ? [text(`${key}Title`), text(`${key}Content`, text(`${key}Intro`))]
      : key?.map((name) => text(name))
  return { title: title ?? named?.[0] ?? '', intro: intro ?? named?.[1] ?? '' }
}

/** Beside something large there is room only for a slim card; a wide one would cover it. */
function keepBeside(card: HTMLElement, shown: Element) {
  const { left, right, top, bottom } = shown.getBoundingClientRect()
  const beside = Math.max(left, window.innerWidth - right) - distance
  const above = Math.max(top, window.innerHeight - bottom) - distance
  if (beside < slimmest || beside >= card.offsetWidth || above >= card.offsetHeight) return
  const wear = (width: string) => (card.style.minWidth = card.style.maxWidth = width)
  wear(`${beside}px`)
  if (card.offsetHeight > window.innerHeight) wear('') // rather covered than without its buttons
}

function addPicture({ description }: PopoverDOM, address: string, onLoad: () => void) {
  const picture = new Image()
  picture.src = address
  picture.alt = ''
  picture.onload = onLoad
  description.prepend(picture)
}

/** An invisible box that begins where the element does. */
function frameOver(named: string | Element, height: number): HTMLElement {
  const element = elementOf({ element: named })
  const { left = 0, top = 0, width = 0 } = element?.getBoundingClientRect() ?? {}
  const frame = document.createElement('div')
  const style = { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` }
  Object.assign(frame.style, { position: 'fixed', pointerEvents: 'none', ...style })
  document.body.append(frame)
  return frame
}

const isFromTheRight = () => pageTexts()?.language.direction === 'rtl'

const elementOf = ({ element }: TourStep) =>
  typeof element === 'string' ? document.querySelector(element) : element

const text = (key: string, otherwise = key) => pageTexts()?.find(key) ?? otherwise
