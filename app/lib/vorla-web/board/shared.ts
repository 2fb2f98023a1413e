import type { PresencePalette } from '../graphics/presencepalette'
import { fields, type Fields } from '../kit/checks'
import { Common } from '../kit/common'
import { stayWhile } from '../journal/pending'
import { announce } from '../kit/people'
import { shareSession } from '../kit/session'
import { environment } from '../env'
import type { Peer } from '../peer'
import { historyOf, record, redo, undo } from '../kit/undo'
import { afterDeed, put, replaced, reversed, type Deed, type Step, type Things } from './steps'

/** How a board travels: what stands in a message beside its action. What comes in is checked by the readers. */
export interface BoardForm<T> {
  /** So many things can be read again: the board grows no further. */
  most: number
  board(things: Things<T>): Fields
  readBoard(content: Fields): Things<T> | null
  /** `things` are those after the step; `children` how many hear of it. */
  step(step: Step<T>, things: Things<T>, children?: number): Fields
  /** `things` are those before the step. */
  readStep(content: Fields, things: Things<T>): Step<T> | null
}

export interface SharedBoardOptions<T> {
  bundleId: string
  palette: PresencePalette
  form: BoardForm<T>
  /** How far back a child can go. */
  mostSteps: number
  /** The thing on which she is writing, with what the others don't have yet: they can't take it from under her pen. */
  writing?(): { id: string; fields: Partial<T> } | null
  /** What this child has changed stands where `theirs` had come in the same moment: she hadn't seen it. */
  onReplaced?(theirs: T, own: Partial<T>): void
  /** Something is different, or somebody else may now undo or not. */
  onChange(): void
  /** A board has come from the others, or there is nobody to send one: then `content` is null. */
  onArrival?(content: Fields | null): void
  /** Any other message, in the order in which everybody gets it: the page's own ones too. */
  onOther?(content: Fields): void
}

export interface SharedBoard<T> {
  readonly things: Things<T>
  readonly canUndo: boolean
  readonly canRedo: boolean
  /** While a new id could be given twice at the same moment. */
  readonly shared: boolean
  /** Shows another board, which begins a history of its own. */
  begin(things: Things<T>): void
  change(step: Step<T>): void
  undo(): void
  redo(): void
  send(content: Fields): void
}

const actions = { updateBoard: 'update', undoBoard: 'undo', redoBoard: 'redo' } as const
const messageOf = { update: 'updateBoard', undo: 'undoBoard', redo: 'redoBoard' } as const

/**
 * A board on which several children work at the same time. What a child does shows at once, but counts only
 * where it stands in the server's order, which is the same for everybody: so all boards become equal.
 */
export function sharedBoard<T extends object>(options: SharedBoardOptions<T>): SharedBoard<T> {
  const { bundleId, palette, form, mostSteps, writing, onReplaced, onChange, onArrival, onOther } = options
  const common = new Common<Things<T>, Deed<T>>(new Map(), after, !!environment().sharedId)

  /** Begins with an empty step, which nobody can take back. */
  const untouched = historyOf<Step<T>>([])
  let history = untouched
  let hasWorked = false

  /** The same things, where the deed would bring too many. */
  function after(before: Things<T>, deed: Deed<T>): Things<T> {
    const next = afterDeed(before, deed)
    return next.size > Math.max(before.size, form.most) ? before : next
  }

  const lastStep = () => (history.undo.length > 1 ? reversed(history.undo.at(-1)!) : null)
  const nextStep = () => history.redo.at(-1) ?? null

  /**
   * A child takes back her own steps, not the letters that others are writing. Only who hasn't changed anything yet
   * can take back what came last.
   */
  function remember({ action, step }: Deed<T>, isOwn: boolean) {
    if (isOwn && action === 'update' && !hasWorked) {
      hasWorked = true
      history = untouched
    }
    if (hasWorked && !isOwn) history = action === 'update' ? { ...history, redo: [] } : history
    else if (action === 'update') history = record(history, step, { limit: mostSteps + 1 })
    else history = (action === 'undo' ? undo : redo)(history)
  }

  const session = shareSession<{ user: Peer; content: unknown }>({
    bundleId,
    palette,
    ownMessages: true,
    onShared() {
      tellWaiting()
      beginWithoutOthers()
    },
    onAlone: beginWithoutOthers,
    onUser(change) {
      announce(change)
      beginWithoutOthers()
      if (change.move === 1) giveBoard()
      // She may have been the one who should have answered.
      else if (common.isArriving) session.send({ content: { action: 'askForBoard' } })
    },
    onClosed: beginWithoutOthers,
    onMessage({ content: received }, isOwn) {
      const content = fields(received)
      const name = String(content['action'])
      if (Object.hasOwn(actions, name)) return settle(actions[name as keyof typeof actions], content, isOwn)
      if (name === 'askForBoard') return giveBoard()
      if (name !== 'initialBoard') return onOther?.(content)
      const board = common.isArriving && !isOwn ? form.readBoard(content) : null
      if (board) arrive(board, content)
    },
  })

  function settle(action: Deed<T>['action'], content: Fields, isOwn: boolean) {
    const { settled, now } = common
    const step =
      form.readStep(content, settled) ?? { update: () => null, undo: lastStep, redo: nextStep }[action]()
    const deed = step && { action, step }
    common.receive(deed, isOwn)
    if (deed && !isOwn && common.settled !== settled) remember(deed, false)
    if (!isOwn) bringBack([...now].filter(([id]) => !common.now.has(id)))
    else if (deed?.action === 'update')
      for (const { theirs, own } of replaced(settled, deed.step)) onReplaced?.(theirs, own)
    onChange()
  }

  /** What others remove while she writes on it, or in the moment in which she has changed it, stays as she has it. */
  function bringBack(gone: [string, T][]) {
    if (gone.length === 0) return
    const written = writing?.()
    const isChanged = (id: string) =>
      common.waiting.some(
        ({ action, step }) =>
          action === 'update' && step.some((change) => change.id === id && change.before && change.after),
      )
    if (!gone.some(([id]) => id === written?.id || isChanged(id))) return
    for (const [id, thing] of gone)
      act('update', [put(id, { ...thing, ...(id === written?.id && written.fields) })])
  }

  function arrive(board: Things<T>, content: Fields | null) {
    common.arrive(board)
    if (!hasWorked) history = untouched
    onChange()
    onArrival?.(content)
  }

  /** What hasn't come back from the server will still reach the newcomer, in its order. */
  function giveBoard() {
    if (session.host) session.welcome({ content: { action: 'initialBoard', ...form.board(common.settled) } })
  }

  /** Who should send the board has gone, or can't be reached. */
  function beginWithoutOthers() {
    if (!session.shared) common.begin(common.now)
    if (common.isArriving && (session.host || !session.shared)) arrive(common.settled, null)
  }

  function act(action: Deed<T>['action'], step: Step<T> | null) {
    if (!step || (action === 'update' && step.length === 0)) return
    const deed = { action, step }
    const next = after(common.now, deed)
    if (next === common.now) return
    if (isCommon()) common.change(deed)
    else common.begin(next)
    remember(deed, true)
    tell(deed, next)
    onChange()
  }

  /** Whoever joins works on the board of the others, also before the line to them stands. */
  const isCommon = () => session.shared || common.isArriving

  function tell({ action, step }: Deed<T>, next: Things<T>) {
    const { length } = session.present
    session.send({ content: { action: messageOf[action], ...form.step(step, next, length) } })
  }

  /** What she has done before the line stood. */
  function tellWaiting() {
    let things = common.settled
    for (const deed of common.waiting) {
      things = after(things, deed)
      tell(deed, things)
    }
  }

  stayWhile(() => session.shared && common.waiting.length > 0)

  return {
    get things() {
      return common.now
    },
    get canUndo() {
      return lastStep() !== null
    },
    get canRedo() {
      return nextStep() !== null
    },
    get shared() {
      return isCommon()
    },
    begin(board) {
      common.begin(board)
      history = untouched
      hasWorked = false
      onChange()
    },
    change: (step) => act('update', step),
    undo: () => act('undo', lastStep()),
    redo: () => act('redo', nextStep()),
    send: (content) => session.send({ content }),
  }
}
