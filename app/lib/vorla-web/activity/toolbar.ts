import { say } from '../texts'

const titles = {
  'activity-button': 'activityButton',
  'network-button': 'networkButton',
  'help-button': 'helpButton',
  'fullscreen-button': 'fullscreenButton',
  'unfullscreen-button': 'unfullscreenButton',
  'stop-button': 'stopButton',
} as const

/** What the buttons that all pages share are called, in the child's language. */
export function nameButtons(): void {
  for (const [id, title] of Object.entries(titles)) {
    const button = document.getElementById(id)
    if (button) button.title = say(title)
  }
}

/**
 * A bar that is too narrow scrolls sideways, and an arrow shows where there is more. The activity button,
 * help, full screen and stop stay in their places.
 */
export function keepInReach(bar: HTMLElement): void {
  const [back, forward] = [arrow(bar, 'back'), arrow(bar, 'forward')]

  // Both read first and write then: between the two, the browser would lay out the bar again each time.
  function place() {
    const inPlace = ['stop-button', 'fullscreen-button', 'help-button'].flatMap((id) => {
      const button = bar.querySelector<HTMLElement>(`:scope > #${id}`)
      const width = button?.offsetWidth
      return width ? [{ button, room: width + 4 }] : []
    })
    let taken = 0
    for (const { button, room } of inPlace) {
      button.style.setProperty('--taken', `${taken}px`)
      taken += room
    }
    bar.style.setProperty('--taken', `${taken}px`)
    showArrows()
  }

  function showArrows() {
    const { scrollLeft, scrollWidth, clientWidth } = bar
    const hidden = scrollWidth - clientWidth
    bar.toggleAttribute('data-scrolls', hidden > 1)
    back.hidden = scrollLeft <= 1
    forward.hidden = scrollLeft >= hidden - 1
  }

  // Buttons come and go, or wait for their texts: the observers call at the start too, after the first layout.
  const sizes = new ResizeObserver(place)
  const follow = () => [bar, ...bar.children].forEach((element) => sizes.observe(element))
  new MutationObserver(follow).observe(bar, { childList: true })
  bar.addEventListener('scroll', showArrows, { passive: true })
  follow()
}

function arrow(bar: HTMLElement, way: 'back' | 'forward'): HTMLButtonElement {
  const button = document.createElement('button')
  button.type = 'button'
  button.className = `toolbar-more ${way}`
  button.textContent = way === 'back' ? '‹' : '›'
  button.ariaLabel = say('moreButtons')
  button.hidden = true
  button.addEventListener('click', () => {
    const left = (way === 'back' ? -0.4 : 0.4) * bar.clientWidth
    bar.scrollBy({ left, behavior: 'smooth' })
  })
  bar.append(button)
  return button
}
