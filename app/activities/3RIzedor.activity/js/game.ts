import { frameLoop, inSteps } from 'vorla-web/kit/frames'
import { boards, type BoardName } from './boards'
import type { BoardView } from './boardview'
import { anyTurn, type Die } from './die'
import { mostDice, toEntry, type PlacedDie, type Saved } from './entries'
import type { News, RestingPose } from './messages'
import { inWords, readDie, type Turn } from './reading'
import type { Vector } from './solids'
import { stepLength, Tray } from './tray'

/** The dice on the board, how they roll, and what they show. What the child does here is told as news. */
export class Game {
  board: BoardName | null = null
  /** For the others. */
  onNews: (news: News) => void = () => {}

  private readonly tray = new Tray()
  /** What was read from the dice when they last lay still. */
  private values = new Map<string, number>()
  /** The others wait to hear where the dice come to rest. */
  private owesPositions = false
  private readonly step = inSteps(stepLength, () => this.tray.step())
  /** On a slow machine the dice come to rest as soon as on a fast one. */
  private readonly loop = frameLoop((passed) => this.roll(passed), { duringTour: true, longest: 500 })

  constructor(
    private readonly view: BoardView,
    private readonly reading: HTMLElement,
  ) {}

  /** Lets a die fall; on a full board nothing happens. */
  add(die: Die, x: number, z: number): void {
    const turn = anyTurn()
    if (!this.drop(die, x, z, turn)) return
    this.owesPositions = true
    this.onNews({ action: 'add', die, x, z, turn })
  }

  remove(id: string): void {
    this.owesPositions = true
    this.onNews({ action: 'remove', id })
    this.take(id)
  }

  throwAll(): void {
    this.tray.throwAll(anyTurn)
    this.owesPositions = true
    this.onNews({ action: 'throw' })
    this.go()
  }

  choose(board: BoardName): void {
    this.onNews({ action: 'changeBg', board })
    this.cover(board)
  }

  tilt(gravity: Vector): void {
    if (!this.tray.tilt(gravity)) return
    this.owesPositions = true
    this.go()
  }

  get dice(): PlacedDie[] {
    return this.tray.dice.map((die) => ({ die, pose: this.tray.pose(die.id) }))
  }

  save(): Saved {
    return [this.board, ...this.dice.map(({ die, pose }) => toEntry(die, pose))]
  }

  /** Adds dice where they lay, and lays out the board on which they did. */
  layOut(board: BoardName | null, dice: PlacedDie[]): void {
    if (board) this.cover(board)
    const later = this.tray.dice // a newcomer has heard of them in the order in which all others did
    for (const { die, pose } of dice) {
      if (!this.hasRoomFor(die)) continue
      this.tray.lay(die, pose)
      this.view.add(die)
    }
    for (const { id } of later) this.tray.putLast(id)
    this.go()
  }

  /** Does what another child has done. */
  hear(news: News): void {
    switch (news.action) {
      case 'add':
        return void this.drop(news.die, news.x, news.z, news.turn ?? { x: 0, y: 0, z: 0, w: 1 })
      case 'remove':
        return this.take(news.id)
      case 'changeBg':
        return this.cover(news.board)
      case 'positions':
        return this.follow(news.poses)
    }
  }

  /** Of dice that several children drop at once, everybody hears in one order: they are added up in that. */
  putLast(id: string): void {
    this.tray.putLast(id)
    this.show()
  }

  /** Tells the others of all dice that she has dropped. */
  tellDice(): void {
    const { dice } = this
    if (dice.length === 0) return
    for (const { die, pose } of dice) {
      const { x, z } = pose.position
      this.onNews({ action: 'add', die, x, z, turn: pose.turn })
    }
    this.tellPositions()
  }

  /** Tells the others where the dice lie, as soon as they do. */
  tellPositions(): void {
    this.owesPositions = true
    if (!this.loop.running) this.settle()
  }

  private hasRoomFor = ({ id }: Die) => !this.tray.has(id) && this.tray.dice.length < mostDice

  private drop(die: Die, x: number, z: number, turn: Turn): boolean {
    if (!this.hasRoomFor(die)) return false
    this.tray.drop(die, x, z, turn)
    this.view.add(die)
    this.go()
    return true
  }

  private take(id: string) {
    if (!this.tray.has(id)) return
    this.tray.take(id)
    this.view.remove(id)
    this.values.delete(id)
    this.show()
    this.go()
  }

  private cover(board: BoardName) {
    this.board = board
    this.tray.friction = boards[board].friction
    this.view.cover(boards[board])
  }

  /** Who has thrown herself tells her own positions soon: those will be the last. */
  private follow(poses: (RestingPose | null)[]) {
    if (this.owesPositions) return
    const { dice } = this.tray
    poses.forEach((pose, index) => {
      const id = pose?.id ?? dice[index]?.id
      if (pose && id) this.tray.move(id, pose)
    })
    this.go()
  }

  private go() {
    if (this.tray.atRest) return this.settle()
    this.reading.classList.add('rolling')
    this.loop.start()
  }

  private roll(passed: number) {
    this.step(passed)
    if (this.tray.atRest) return this.settle()
    this.placeDice()
    this.view.drawMoving(passed)
  }

  /** Everything lies still: time to read the dice. */
  private settle() {
    this.loop.stop()
    this.placeDice()
    this.view.drawStill()
    const read = this.dice.flatMap(({ die, pose }): [string, number][] => {
      const value = die.look === 'numbers' ? readDie(die.kind, pose.turn) : null
      return value === null ? [] : [[die.id, value]]
    })
    this.values = new Map(read)
    this.show()
    if (!this.owesPositions) return
    this.owesPositions = false
    this.onNews({ action: 'positions', poses: this.dice.map(({ die, pose }) => ({ ...pose, id: die.id })) })
  }

  private show() {
    this.reading.classList.toggle('rolling', this.loop.running)
    this.reading.textContent = inWords(this.tray.dice.flatMap(({ id }) => this.values.get(id) ?? []))
  }

  private placeDice() {
    for (const { die, pose } of this.dice) this.view.place(die.id, pose)
  }
}
