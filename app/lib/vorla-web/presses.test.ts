// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { answerPresses, firstPresses } from './presses'

/** What lies side by side, a hundred pixels each; what stands later in a place lies above. */
const page = `
  <button data-x="1">plus</button>
  <button data-x="2" data-once>next</button>
  <button data-x="3">below</button>
  <button data-x="3" class="goes">above</button>
  <div data-quick><button data-x="4">block</button><button data-x="4" class="goes">block above</button></div>
  <button data-x="5">under the hand</button>
  <button data-x="6" class="switch">play</button>`

let heard: string[] = []
/** Each case begins long after the one before. */
let began = 0

const at = (x: number) => [...document.querySelectorAll(`[data-x="${Math.floor(x / 100)}"]`)].at(-1) ?? null

function send(Kind: typeof MouseEvent, type: string, x: number, ms: number, more: object = {}) {
  const event = new Kind(type, { clientX: x, clientY: 50, bubbles: true, cancelable: true, ...more })
  Object.defineProperties(event, { isTrusted: { value: true }, timeStamp: { value: began + ms } })
  at(x)!.dispatchEvent(event)
  vi.runAllTimers()
}

/** The browser counts quick presses in one place in `detail`. */
function press(x: number, ms: number, detail = 1) {
  send(PointerEvent, 'pointerdown', x, ms, { isPrimary: true, pointerType: 'mouse' })
  send(MouseEvent, 'mousedown', x, ms, { detail })
  send(PointerEvent, 'pointerup', x, ms, { isPrimary: true, pointerType: 'mouse' })
  send(MouseEvent, 'click', x, ms, { detail })
}

const touch =
  (type: string) =>
  (x: number, ms: number, pointerId = 1) =>
    send(PointerEvent, type, x, ms, { pointerId, isPrimary: pointerId === 1, pointerType: 'touch' })
const down = touch('pointerdown')
const move = touch('pointermove')
const up = touch('pointerup')
const menu = touch('contextmenu')
/** What some browsers send for a slow press, too. */
const ownClick = (x: number, ms: number) => send(MouseEvent, 'click', x, ms, { detail: 1 })

/** The browser counts a finger's presses, too, but only swift ones, and from one again after three. */
function tap(x: number, ms: number, detail = 1) {
  down(x, ms)
  up(x, ms)
  send(MouseEvent, 'mousedown', x, ms, { detail })
  send(PointerEvent, 'click', x, ms, { detail, pointerType: 'touch' })
}

/** It came down before the page could hear it. */
function liftOnly(x: number, ms: number) {
  send(MouseEvent, 'mousedown', x, ms, { detail: 1 })
  ownClick(x, ms)
}

function tapBeside(x: number, ms: number) {
  down(x, ms, 2)
  up(x, ms + 80, 2)
}

vi.useFakeTimers()
document.elementFromPoint = at
Object.defineProperty(document, 'referrer', { value: 'http://localhost/' }) // she comes from another page
answerPresses()

beforeEach(() => {
  document.body.innerHTML = page
  heard = []
  for (const button of document.querySelectorAll('button'))
    button.onclick = () => {
      heard.push(button.textContent)
      button.style.order = `${heard.length}`
      if (button.matches('.switch')) button.classList.toggle('active')
      button.parentElement!.classList.toggle('moving')
      if (button.matches('.goes')) button.remove()
    }
})

afterEach(() => {
  began += 10_000
})

type Step = [what: (...where: number[]) => void, x: number, ms: number, ...more: number[]]

it.each<[rule: string, clicks: string[], ...hand: Step[]]>([
  // The first case: the page is new.
  [
    'A double press that began on the page before is none',
    [],
    [liftOnly, 150, 50],
    [press, 150, 100, 2],
    [tap, 150, 200],
  ],
  [
    'A double press is two, also where each changes how the button looks',
    ['plus', 'plus'],
    [press, 150, 0],
    [press, 150, 200, 2],
  ],
  [
    'It doesn’t switch back what it has switched; a later press does',
    ['play', 'play'],
    [press, 650, 0],
    [press, 650, 200, 2],
    [press, 650, 900],
  ],
  ['Nor does a slow one of a finger', ['play'], [tap, 650, 0], [tap, 650, 600]],
  [
    'Where it is one, so is a triple one, and who presses on and on is heard again',
    ['next', 'next'],
    [press, 250, 0],
    [press, 250, 200, 2],
    [press, 250, 400, 3],
    [press, 250, 800, 4],
  ],
  [
    'Quick presses on neighbours all count',
    ['next', 'plus', 'next'],
    [press, 205, 0],
    [press, 195, 200, 2],
    [press, 205, 400, 3],
  ],
  [
    'They hit nothing new, though the browser counts a finger’s fourth as a first',
    ['above', 'below'],
    [tap, 350, 0],
    [tap, 350, 100, 2],
    [tap, 350, 200, 3],
    [tap, 350, 300],
    [tap, 350, 900],
  ],
  [
    'On a board whose pieces come and go, all count',
    ['block above', 'block'],
    [press, 450, 0],
    [press, 450, 200, 2],
  ],
  [
    'A finger that stays presses when it is lifted, once',
    ['plus'],
    [down, 150, 0],
    [menu, 150, 600],
    [move, 155, 700],
    [up, 155, 800],
    [ownClick, 155, 801],
  ],
  [
    'One that moves away presses nothing',
    [],
    [down, 150, 0],
    [menu, 150, 600],
    [move, 170, 700],
    [up, 170, 800],
  ],
  [
    'Beside the ball of the hand, taps press what they hit, and a double one is one where it should be',
    ['plus', 'next', 'plus'],
    [down, 550, 0],
    [tapBeside, 150, 1000],
    [tapBeside, 250, 1100],
    [tapBeside, 250, 1300],
    [tapBeside, 150, 1500],
    [up, 550, 2000],
  ],
])('%s', (_, clicks, ...hand) => {
  for (const [act, ...where] of hand) act(...where)
  expect(heard).toEqual(clicks)
})

it('A key that is held presses once, and what it goes on to do elsewhere began on this page', () => {
  const goesOn = (place: Element, repeat: boolean) =>
    place.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true, cancelable: true }),
    )
  expect(goesOn(document.body, true)).toBe(false)
  expect([false, true, true].map((repeat) => goesOn(at(150)!, repeat))).toEqual([true, false, false])
  expect(goesOn(document.body, true)).toBe(true)
})

it('A mouse that slips takes no picture out of a button', () => {
  const goes = (place: Element) =>
    place.dispatchEvent(new Event('dragstart', { bubbles: true, cancelable: true }))
  expect([at(150)!, document.body].map(goes)).toEqual([false, true])
})

it('On a drawing, a double press on a piece is one, unless she has followed it', () => {
  const counts = firstPresses<string>()
  const press = (piece: string, x: number, ms: number) => {
    vi.advanceTimersByTime(ms)
    return counts(piece, { x, y: 0 })
  }
  expect(press('red', 0, 0)).toBe(true)
  expect(press('red', 5, 200)).toBe(false)
  expect(press('blue', 5, 200)).toBe(true)
  expect(press('red', 5, 200)).toBe(true)
  expect(press('red', 50, 200)).toBe(true)
  expect(press('red', 50, 900)).toBe(true)
})
