import { stayWhile } from 'vorla-web/datastore'
import { environment } from 'vorla-web/env'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { say } from 'vorla-web/texts'
import type { Curriculum } from './curriculum'
import { isNotation } from './levels'
import { readCategories, readCurriculum, readProgress } from './reading'

interface Sharing {
  /** What there is to show; null while a guest waits for it. */
  curriculum(): Curriculum | null
  /** Whose it is comes with a whole curriculum only. */
  onReceived(curriculum: Curriculum, owner?: Peer): void
  onAlone(): void
}

interface Message {
  user: Peer
  content: unknown
}

/** What others get of a curriculum: first all of it, then what changes. */
const parts = {
  init: ({ templateTitle, categories, user, notationLevel }: Curriculum) => ({
    templateTitle,
    categories,
    user,
    notationLevel,
  }),
  updateCategories: ({ categories }: Curriculum) => ({ categories }),
  updateNotation: ({ notationLevel }: Curriculum) => ({ notationLevel }),
  updateUser: ({ user }: Curriculum) => ({ user }),
}
export type Part = keyof typeof parts

/** So long each child leaves it to the one before her, whose tablet may be asleep. */
const patience = 2500

/** More would stop the page of a guest, now and whenever she opens it again. */
const mostSkills = 2000

function skillsIn(data: unknown): unknown[] {
  const { categories } = fields(data)
  return [categories].flat().flatMap((category) => fields(category)['skills'] ?? [])
}

/** Others look at a curriculum, and see what its owner does. Gives what tells them about a change. */
export function shareCurriculum({ curriculum, onReceived, onAlone }: Sharing): (...changed: Part[]) => void {
  const isGuest = () => curriculum()?.sharedInstance ?? !!environment().sharedId
  const palette = new PresencePalette(document.getElementById('network-button')!)
  palette.lostText = () => say(isGuest() ? 'teacherLost' : 'classLost')
  /** When this page gives a newcomer what there is, unless another one has. */
  let turn: ReturnType<typeof setTimeout> | undefined

  const session = shareSession<Message>({
    bundleId: 'org.brenmoor.Curriculum',
    palette,
    compressed: true,
    comesBack: true,
    onAlone,
    onShared: () => curriculum() && !isGuest() && tellOthers('init'),
    onMessage({ user, content }) {
      const shown = curriculum()
      const { action, data } = fields(content)
      if (action === 'init') clearTimeout(turn)
      if (!isGuest() || (shown && user.networkId !== byTurn()[0])) return
      if (skillsIn(data).length > mostSkills) return
      if (action === 'init') {
        const received = readCurriculum(data)
        // A teacher who has left and come back gets her own.
        const sharedInstance = session.owner !== session.me?.networkId
        if (received) onReceived({ ...received, sharedInstance }, sharedInstance ? user : undefined)
      } else if (shown) {
        onReceived({ ...shown, ...changeIn(String(action), data) })
      }
    },
    onUser(change) {
      announce(change)
      if (change.move !== 1 || !curriculum()) return
      clearTimeout(turn)
      const place = byTurn(change.user).indexOf(session.me!.networkId)
      turn = setTimeout(() => send('init', curriculum()!), place * patience)
    },
  })
  /** Whom the others follow, and who greets newcomers: the teacher, then who has been there longest. */
  const byTurn = (newcomer?: Peer) =>
    session.present
      .filter((id) => id !== newcomer?.networkId)
      .sort((one, other) => Number(other === session.owner) - Number(one === session.owner))
  const send = (part: Part, shown: Curriculum) =>
    session.sendAside({ content: { action: part, data: parts[part](shown) } })

  // Twenty photos take a while to pack: first she sees her medal, and several presses become one message.
  const waiting = new Set<Part>()
  let sending = false
  async function sendWaiting() {
    for (const part of waiting) {
      waiting.delete(part)
      await send(part, curriculum()!)
    }
    sending = false
  }
  function tellOthers(...changed: Part[]) {
    if (session.present.length < 2 || !changed.length) return
    for (const part of changed) waiting.add(part)
    if (!sending) setTimeout(sendWaiting, 100)
    sending = true
  }
  stayWhile(() => sending)
  return tellOthers
}

function changeIn(action: string, data: unknown): Partial<Curriculum> {
  const { categories, notationLevel, user } = fields(data)
  if (action === 'updateUser') return { user: readProgress(user) }
  if (action === 'updateNotation' && isNotation(notationLevel)) return { notationLevel }
  const read = action === 'updateCategories' && readCategories(categories)
  return read ? { categories: read } : {}
}
