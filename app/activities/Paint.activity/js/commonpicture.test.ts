import { expect, test } from 'vitest'
import { commonPicture, type Deed } from './commonpicture'

type Pixels = readonly number[]

/** A row of pixels. Strokes have colours from 100 on, areas those below. */
class Board {
  pixels: Pixels = Array(200).fill(0)
  snapshot = () => this.pixels
  goTo = (pixels: Pixels) => void (this.pixels = pixels)
  repeat(before: Pixels, after: Pixels) {
    this.pixels = this.pixels.map((pixel, at) => (before[at] === after[at] ? pixel : after[at]!))
  }
  paint(from: number, end: number, colour: number) {
    this.pixels = this.pixels.map((pixel, at) => (at >= from && at < end ? colour : pixel))
  }
  /** Up to the strokes on both sides. */
  fill(place: number, colour: number) {
    const isEdge = (pixel: number) => pixel !== this.pixels[place]
    const from = this.pixels.slice(0, place).findLastIndex(isEdge) + 1
    const length = this.pixels.slice(place).findIndex(isEdge)
    this.paint(from, length < 0 ? 200 : place + length, colour)
  }
}

interface Message extends Deed {
  from: Child
  /** On the board of another child; nothing for a request or its answer. */
  drawOn?(board: Board): void
  answer?: { to: Child; pixels: Pixels }
}

class Child {
  readonly board = new Board()
  private readonly picture
  /** What hasn't left her computer. */
  private readonly line: Message[] = []
  private heard: number

  /** `order` is what the server has told everybody. */
  constructor(
    private readonly order: Message[],
    private readonly isFirst: boolean,
  ) {
    this.heard = order.length
    const again = {
      send: (deeds: Message[]) => deeds.forEach((deed) => this.say(deed)),
      sendMend: (before: Pixels, after: Pixels) =>
        this.say({
          isMend: true,
          draw: () => this.board.repeat(before, after),
          drawOn: (other) => other.repeat(before, after),
        }),
    }
    this.picture = commonPicture<Pixels, Message>(this.board, again, !isFirst)
    if (!isFirst) this.say({})
  }

  private say(message: Partial<Message>) {
    const whole = { isWhole: false, draw() {}, ...message, from: this }
    this.picture.add(whole)
    this.line.push(whole)
  }

  private sendPicture(draw: () => void) {
    const { pixels } = this.board
    this.say({ isWhole: true, draw, drawOn: (other) => other.goTo(pixels) })
  }

  stroke(from: number, colour: number) {
    const drawOn = (board: Board) => board.paint(from, from + 9, colour)
    drawOn(this.board)
    this.say({ drawOn, draw: () => drawOn(this.board) })
  }

  fill(place: number, colour: number) {
    const before = this.board.pixels
    if (this.picture.isNew || before[place]! >= 100) return
    this.board.fill(place, colour)
    const after = this.board.pixels
    this.sendPicture(() => this.board.repeat(before, after))
  }

  send() {
    const message = this.line.shift()
    return !!message && this.order.push(message) > 0
  }

  hear() {
    const message = this.order[this.heard]
    if (!message) return false
    this.heard++
    const { from, drawOn, answer } = message
    if (from === this) this.picture.comeBack()
    else if (drawOn) this.picture.take({ ...message, draw: () => drawOn(this.board) })
    else if (answer?.to === this) this.picture.enter(() => this.board.goTo(answer.pixels))
    else if (!answer && this.isFirst) {
      this.picture.show()
      this.say({ answer: { to: from, pixels: this.board.pixels } })
    }
    return true
  }
}

/** Until everybody has heard everything. */
function rest(children: Child[]) {
  while (children.some((child) => child.send() || child.hear()));
}

/** Numbers that look like chance, the same in each run. */
const chance = (seed: number) => (below: number) => {
  seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff
  return (seed >>> 8) % below
}

test.each([2, 3, 5])(
  '%i children come, draw and fill at any moment: all see the same, and every stroke',
  (count) => {
    for (let round = 0; round < 60; round++) {
      const random = chance(round * 10 + count)
      const order: Message[] = []
      const children = [new Child(order, true)]
      const drawn = new Set<number>()
      for (let step = 0; step < 200; step++) {
        if (children.length < count && random(10) === 0) children.push(new Child(order, false))
        const child = children[random(children.length)]!
        const act = random(10)
        if (act < 2) {
          const from = random(190)
          child.stroke(from, 100 + random(100))
          drawn.add(from).add(from + 8)
        } else if (act < 3) child.fill(random(200), 1 + random(99))
        else if (act < 6) child.send()
        else child.hear()
      }
      rest(children)
      const [first, ...others] = children.map(({ board }) => board.pixels)
      for (const pixels of others) expect(pixels, `round ${round}`).toEqual(first)
      expect(
        [...drawn].filter((at) => first![at]! < 100),
        `round ${round}`,
      ).toEqual([])
    }
  },
)

test('two areas that are filled at the same moment both keep their colour, and a stroke in one of them', () => {
  const order: Message[] = []
  const [ada, bo, cy] = [true, false, false].map((isFirst) => new Child(order, isFirst)) as [
    Child,
    Child,
    Child,
  ]
  ada.stroke(100, 100)
  rest([ada, bo, cy])
  ada.fill(0, 1)
  bo.fill(199, 2)
  cy.stroke(50, 101)
  rest([cy, ada, bo])
  for (const { board } of [ada, bo, cy])
    expect([0, 50, 90, 100, 199].map((at) => board.pixels[at])).toEqual([1, 101, 1, 100, 2])
})

test('ten areas that are filled at the same moment keep their colours, and no picture calls for another', () => {
  const order: Message[] = []
  const children = Array.from({ length: 10 }, (_, at) => new Child(order, at === 0))
  const areas = children.map((_, at) => at * 20)
  for (const at of areas) children[0]!.stroke(at + 11, 100)
  rest(children)
  for (const [at, child] of children.entries()) child.fill(areas[at]!, at + 1)
  const act = (child: Child) => [child.send(), child.hear()].includes(true)
  while (children.filter(act).length > 0) expect(order.length).toBeLessThan(500)
  for (const { board } of children)
    expect(areas.map((at) => board.pixels[at])).toEqual(areas.map((_, at) => at + 1))
  expect(order.filter(({ isWhole }) => isWhole)).toHaveLength(10)
})
