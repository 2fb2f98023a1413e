import { toRaw } from 'vue'
import { fields } from 'vorla-web/kit/checks'
import { execute, executeSent, type Run, type SharedPage } from './commands'
import { copyOf, savedForm } from './saved'

export interface Command {
  action: string
  data: object
  /** How many had come by then: who comes later waits for her own. */
  arrivals?: number
}

interface Heard {
  action: unknown
  data: unknown
}

/** The way to the others. */
interface Line {
  readonly shared: boolean
  send(command: Command): void
}

/**
 * One chart on the pages of several children. What a child does shows at once, but counts only where it stands in
 * the server's order, which is the same for everybody: so all charts become equal.
 *
 * Whenever somebody comes or goes, the host sends her whole chart, as soon as nothing of hers is under way. What the
 * others have done since then, or since her last command, isn't in there yet: it is done again on top.
 */
export class SharedChart {
  /** Own commands that haven't come back from the server, and the page without them. */
  private waiting: Command[] = []
  private settled: SharedPage | null = null
  /** Whole charts that this child has still to send: for each, how many had come by then. */
  private due: number[] = []
  /** Whole charts that will come, and what isn't in there. */
  private arriving: { host: string; since: Heard[] }[] = []

  constructor(
    private readonly page: SharedPage,
    private readonly line: Line,
  ) {}

  readonly run: Run = (action, data) => {
    if (!this.line.shared) {
      this.waiting = []
      this.settled = null
      return void execute(this.page, action, data)
    }
    const before = this.settled ?? copyOfPage(this.page)
    if (!execute(this.page, action, data)) return
    this.settled = before
    this.waiting.push({ action, data })
    this.line.send({ action, data })
  }

  /** Somebody has come or gone. */
  usersChanged(host: string, isHost: boolean, arrivals: number): void {
    if (!isHost) return void this.arriving.push({ host, since: [] })
    this.arriving = []
    this.due.push(arrivals)
    this.sendWhole()
  }

  /** Takes the next command in the server's order. */
  receive(from: string, content: unknown, isOwn: boolean): void {
    const { action, data } = fields(content)
    const heard = { action, data }
    if (action !== 'init') {
      for (const whole of this.arriving) {
        if (whole.host === from) whole.since = []
        else whole.since.push(heard)
      }
    }
    if (isOwn) {
      if (action !== 'init') this.comeBack()
    } else if (this.settled) {
      this.take(this.settled, heard, from)
      Object.assign(this.page, copyOfPage(this.settled))
      for (const { action, data } of this.waiting) execute(this.page, action, data)
    } else this.take(this.page, heard, from)
  }

  private comeBack() {
    const command = this.waiting.shift()
    if (this.waiting.length > 0) return void execute(this.settled!, command!.action, command!.data)
    this.settled = null
    this.sendWhole()
  }

  private sendWhole() {
    if (this.waiting.length > 0) return
    for (const arrivals of this.due.splice(0))
      this.line.send({ action: 'init', data: savedForm(this.page), arrivals })
  }

  private take(page: SharedPage, { action, data }: Heard, from: string) {
    if (!executeSent(page, action, data) || action !== 'init') return
    const place = this.arriving.findIndex(({ host }) => host === from)
    const whole = this.arriving.splice(0, place + 1).at(-1)
    for (const { action, data } of whole?.since ?? []) executeSent(page, action, data)
  }
}

/** Past the page's watch over every cell: a long table would hold up each letter. */
function copyOfPage(watched: SharedPage): SharedPage {
  const page = toRaw(watched)
  return { ...page, tabularData: page.tabularData.map((row) => ({ ...row })), pref: copyOf(page.pref) }
}
