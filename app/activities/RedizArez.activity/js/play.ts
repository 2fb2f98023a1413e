import { Common } from 'vorla-web/kit/common'
import type { Mark } from './figure'
import type { Mode, News, Player } from './messages'
import type { ModelKey } from './models'
import { noPaints, painted, pressed, type Painting, type PaintList, type Paints } from './paints'
import { nextPart, partOf, parts, type Part } from './parts'
import type { Seat } from './saved'

/** What the child sees of it. */
export interface Screen {
  readonly seat: Seat
  /** False when another body was asked for meanwhile; it fails when this one can't be had. */
  show(model: ModelKey): Promise<boolean>
  dress(list: PaintList, marks: ReadonlyMap<string, Mark>): void
  lookAt(part: Part): void
  lookAtAll(): void
  /** A text in the middle of the page. It goes by itself unless it is a question. */
  say(key: string, name?: string): void
  ask(key: string, name: string): void
  silence(): void
  /** Shown for a moment: the name of a part that was painted, or that a body can't come. */
  label(name: string): void
  /** Another body, mode, leader or score. */
  update(): void
}

/** The others, while the page is shared. */
export interface Others {
  /** Whether this child leads the tour and the quiz. */
  readonly led: boolean
  readonly me: { name: string; colorvalue: Player[2] }
  tell(news: News): void
}

const [paint, tour, doctor] = [0, 1, 2] as const
const stepTime = 3000
const praiseTime = 2000
const flashTime = 1000
const triesToHint = 3

/** One of three bodies: to paint, to be shown round, or to find its parts in. */
export class Play {
  model: ModelKey = 'body'
  mode: Mode = paint
  colour = 'rgb(0, 0, 0)'
  players: Player[] = []
  others: Others | null = null

  /** The body that stands on the page. */
  private standing: ModelKey | null = null
  private readonly common: Common<Paints, Painting>
  private readonly marks = new Map<string, Mark>()
  /** What the tour has shown or the quiz has asked for. */
  private shown: number[] = []
  /** The part that the tour shows or the quiz asks for. */
  private current: number | null = null
  private open = false
  private wrong = 0
  private next: ReturnType<typeof setTimeout> | undefined
  /** The body that the leader has last chosen for all. */
  private chosenForAll: ModelKey | null = null

  constructor(
    private readonly screen: Screen,
    joins = false,
  ) {
    this.common = new Common(noPaints, painted, joins)
  }

  get paints(): Paints {
    return this.common.now
  }

  set paints(paints: Paints) {
    this.common.begin(paints)
  }

  get leads(): boolean {
    return !this.others?.led
  }

  /** The body of which the others speak: she may not have it yet. */
  get wanted(): ModelKey {
    return (!this.leads && this.chosenForAll) || this.model
  }

  /** Puts another body on the page, as it was painted. If it can't be had, the old one stays. */
  async show(model: ModelKey): Promise<boolean> {
    this.model = model
    clearTimeout(this.next)
    this.marks.clear()
    this.screen.update()
    try {
      if (!(await this.screen.show(model))) return false
      this.standing = model
    } catch (error) {
      console.warn('There is no', model, error)
      this.screen.label('BodyMissing')
      if (!this.standing) return false
      this.model = this.standing
      this.enter(this.mode) // what was shown or asked for meanwhile belongs to the other one
    }
    this.dress()
    return true
  }

  async chooseModel(model: ModelKey): Promise<void> {
    if (model === this.model && this.standing) return
    this.lead({ action: 'switchModel', model })
    if (!(await this.show(model)) || !this.leads) return
    if (this.model !== model) this.lead({ action: 'switchModel', model: this.model })
    if (this.mode === tour) this.startTour()
    if (this.mode === doctor) this.startQuiz(0)
  }

  chooseMode(mode: Mode): void {
    if (mode === this.mode) return
    this.enter(mode)
    if (mode === tour) this.startTour()
    if (mode === doctor) this.startQuiz()
    this.lead({ action: 'modeChange', mode })
  }

  press(mesh: string): void {
    if (this.mode === paint) this.paint(mesh)
    if (this.mode === doctor && this.open) this.answer(mesh)
  }

  private paint(mesh: string) {
    const painting = { model: this.model, pair: pressed(this.paints[this.model], mesh, this.colour) }
    if (this.others) this.common.change(painting)
    else this.paints = painted(this.paints, painting)
    this.dress()
    this.screen.label(partOf(this.model, mesh)?.name ?? mesh)
    this.others?.tell({ action: 'paint', ...painting })
  }

  private startTour() {
    const { model } = this
    const part = nextPart(this.parts.length, [])
    this.shown = []
    this.lead({ action: 'tourStart', model, part })
    this.step(part)
  }

  private step(part = nextPart(this.parts.length, this.shown)) {
    if (this.shown.length === this.parts.length) return this.endTour()
    this.shown = [...this.shown, part]
    this.lead({ action: 'tourStep', model: this.model, part, shown: this.shown })
    this.showPart(part)
    this.later(stepTime, () => this.step())
  }

  private showPart(index: number) {
    const part = this.parts[index]!
    this.current = index
    this.marks.clear()
    this.marks.set(part.mesh, 'shown')
    this.dress()
    this.screen.lookAt(part)
    this.screen.say(part.name)
  }

  private endTour() {
    this.rest()
    this.screen.lookAtAll()
    this.lead({ action: 'tourStop', model: this.model })
  }

  private startQuiz(first?: number) {
    const { model } = this
    this.shown = []
    this.lead({ action: 'startDoctor', model, players: this.players })
    this.askNext(first)
  }

  /** A child alone is asked for ever; a game of several ends when all parts were found. */
  private askNext(part = nextPart(this.parts.length, this.shown)) {
    const all = this.shown.length === this.parts.length
    if (all && this.others) return this.endQuiz()
    this.shown = [...(all ? [] : this.shown), part]
    this.lead({ action: 'nextQuestion', part, shown: this.shown, players: this.players })
    this.askFor(part)
  }

  private askFor(part: number) {
    this.current = part
    this.open = true
    this.wrong = 0
    this.screen.ask('FindThe', this.parts[part]!.name)
    this.screen.update()
  }

  private endQuiz() {
    this.rest()
    this.screen.say('GameOverAll')
  }

  private answer(mesh: string) {
    const { mesh: right, name } = this.parts[this.current!]!
    this.flash(mesh, mesh === right ? 'right' : 'wrong')
    if (mesh !== right) {
      this.wrong++
      if (this.wrong % triesToHint === 0) this.screen.ask('RemindYou', name)
      return
    }
    this.screen.say('Correct')
    const me = this.others?.me.name ?? ''
    if (this.leads) return this.found(me)
    this.open = false
    this.others!.tell({ action: 'answer', part: this.current!, name: me })
  }

  /** Who leads counts the points. */
  private found(name: string) {
    this.open = false
    this.players = this.players.map(([who, score, colours]) => [who, score + Number(who === name), colours])
    this.lead({ action: 'scoreUpdate', players: this.players })
    this.screen.update()
    this.later(praiseTime, () => this.askNext())
  }

  private flash(mesh: string, mark: Mark) {
    this.marks.set(mesh, mark)
    this.dress()
    setTimeout(() => {
      if (this.marks.get(mesh) !== mark) return
      this.marks.delete(mesh)
      this.dress()
    }, flashTime)
  }

  /** Leaves the tour or the quiz, and whatever was still to come of it. */
  private enter(mode: Mode) {
    if (this.mode === tour && this.current !== null) this.endTour()
    this.rest()
    this.screen.silence()
    this.mode = mode
    this.screen.update()
  }

  private rest() {
    clearTimeout(this.next)
    this.open = false
    this.current = null
    this.marks.clear()
    this.dress()
  }

  private later(ms: number, act: () => void) {
    clearTimeout(this.next)
    this.next = setTimeout(act, ms)
  }

  private dress() {
    this.screen.dress(this.paints[this.model], this.marks)
  }

  private get parts() {
    return parts[this.model]
  }

  // From here on: several children.

  /** Only who leads says this to the others. */
  private lead(news: News) {
    if (this.leads) this.others?.tell(news)
  }

  /** Null when the network is gone: then she plays on by herself. */
  share(others: Others | null): void {
    this.others = others
    if (others) this.addPlayer(others.me)
    else this.paints = this.common.now
    this.screen.update()
  }

  addPlayer({ name, colorvalue }: Others['me']): void {
    if (this.players.some(([known]) => known === name)) return
    this.players = [...this.players, [name, 0, colorvalue]]
    this.screen.update()
  }

  /** Gives who has just come all that there is, and the open question to everybody once more. */
  welcome(): void {
    const { model, mode, players, shown, current } = this
    const paints = this.common.settled
    this.lead({ action: 'syncAllPaintData', model, paints, seat: this.screen.seat })
    this.lead({ action: 'switchModel', model })
    this.lead({ action: 'modeChange', mode })
    this.lead({ action: 'init', paint: paints[model], players })
    if (mode !== doctor) return
    this.lead({ action: 'startDoctor', model, players })
    if (this.open) this.lead({ action: 'nextQuestion', part: current!, shown, players })
  }

  /** The leader has gone: this child goes on where she was. */
  takeOver(): void {
    this.screen.update()
    if (!this.standing) void this.show(this.model) // the one she waited for may have gone
    this.welcome() // who came last may not have been greeted
    if (this.current === null) return
    if (this.mode === tour) this.later(stepTime, () => this.step())
    if (this.mode === doctor && !this.open) this.later(praiseTime, () => this.askNext())
  }

  /** Her own painting comes back, in the order in which everybody gets it. */
  hear(news: News, isOwn = false): void {
    switch (news.action) {
      case 'syncAllPaintData': {
        if (!this.common.isArriving) return // only newcomers need it: she may have painted since it was sent
        this.common.arrive(news.paints)
        this.chosenForAll = news.model
        return void this.show(news.model)
      }
      case 'switchModel': {
        if (news.model === this.chosenForAll) return
        return this.follow(news.model)
      }
      case 'modeChange':
        if (news.mode !== this.mode) this.enter(news.mode)
        return
      case 'paint':
        this.common.receive(news, isOwn)
        if (news.model === this.model) this.dress()
        return
      case 'tourStart':
        this.follow(news.model)
        if (this.mode !== tour) this.enter(tour)
        return this.showPart(news.part)
      case 'tourStep':
        this.shown = news.shown
        if (this.mode === tour && this.model === this.wanted) this.showPart(news.part)
        return
      case 'tourStop':
        if (this.mode === tour) this.endTour()
        return
      case 'startDoctor':
        this.follow(news.model)
        if (this.mode !== doctor) this.enter(doctor)
        return
      case 'nextQuestion': {
        if (this.model !== this.wanted) this.follow(this.wanted) // perhaps it can be had now
        const isOpen = this.open && this.current === news.part
        this.players = news.players
        this.shown = news.shown
        if (isOpen || this.mode !== doctor) return this.screen.update()
        return this.askFor(news.part)
      }
      case 'answer': {
        const isPlayer = this.players.some(([name]) => name === news.name)
        if (this.leads && this.open && news.part === this.current && isPlayer) this.found(news.name)
        return
      }
      case 'init':
      case 'scoreUpdate':
        this.players = news.players
        this.screen.update()
        if (news.action === 'init' || this.mode !== doctor) return
        this.open = false
        if (this.shown.length === this.parts.length) this.later(praiseTime, () => this.endQuiz())
    }
  }

  private follow(model: ModelKey) {
    this.chosenForAll = model
    if (model === this.model) return
    this.open = false // the question was about the old one
    void this.show(model)
  }
}
