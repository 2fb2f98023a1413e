import { stayWhile } from 'vorla-web/datastore'
import { environment } from 'vorla-web/env'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import { byTurn, takeTurns } from 'vorla-web/kit/turns'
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
  /** Who comes before it has passed the server gets it too. */
  const underWay = new Set<Part>()
  const turns = takeTurns(() => {
    if (underWay.has('init')) return
    session.send({ content: { action: 'telling' } })
    tellOthers('init')
  })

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
      if (action === 'telling') return turns.leaveItTo(user)
      // Who has nothing may say so while the teacher's tablet is asleep: she tells her class when it wakes up.
      if (action === 'init' && (data || !shown)) turns.keepSilent()
      if (!isGuest() || (shown && user.networkId !== byTurn(session)[0])) return
      if (skillsIn(data).length > mostSkills) return
      if (action === 'init') {
        const received = readCurriculum(data)
        const sharedInstance = !isOwner()
        if (received) onReceived({ ...received, sharedInstance }, sharedInstance ? user : undefined)
        else if (isOwner() && !shown) onAlone()
      } else if (shown) {
        onReceived({ ...shown, ...changeIn(String(action), data) })
      }
    },
    onUser(change) {
      announce(change)
      if (change.move === -1) turns.left(change.user)
      if (change.move === 1) turns.answer(change.user, session, !!curriculum())
      else if (isOwner() && !curriculum() && session.present.length === 1) onAlone()
    },
  })
  /** A teacher who has left and come back gets her own, or begins anew when nobody has it. */
  const isOwner = () => session.owner === session.me?.networkId
  async function send(part: Part) {
    const shown = curriculum()
    underWay.add(part)
    await session.sendAside({ content: { action: part, data: shown && parts[part](shown) } })
    underWay.delete(part)
  }

  // Twenty photos take a while to pack, and longer to reach a class: first she sees her medal, and what happens until
  // then becomes one message.
  const waiting = new Set<Part>()
  let sending = false
  async function sendWaiting() {
    while (waiting.size > 0) {
      const next = [...waiting]
      waiting.clear()
      await Promise.all(next.map(send))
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
