import { environment } from 'vorla-web/env'
import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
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
  const session = shareSession<Message>({
    bundleId: 'org.brenmoor.Curriculum',
    palette: new PresencePalette(document.getElementById('network-button')!),
    compressed: true,
    onAlone,
    onMessage({ user, content }) {
      const shown = curriculum()
      const isGuest = shown ? shown.sharedInstance : !!environment().sharedId
      if (!isGuest || user.networkId !== session.eldest) return
      const { action, data } = fields(content)
      if (skillsIn(data).length > mostSkills) return
      if (action === 'init') {
        const received = readCurriculum(data)
        if (received) onReceived({ ...received, sharedInstance: true }, user)
      } else if (shown) {
        onReceived({ ...shown, ...changeIn(String(action), data) })
      }
    },
    onUser(change) {
      announce(change)
      const shown = curriculum()
      if (change.move === 1 && session.host && shown) void send('init', shown)
    },
  })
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
  return (...changed) => {
    if (!session.heard || !changed.length) return
    for (const part of changed) waiting.add(part)
    if (!sending) setTimeout(sendWaiting, 100)
    sending = true
  }
}

function changeIn(action: string, data: unknown): Partial<Curriculum> {
  const { categories, notationLevel, user } = fields(data)
  if (action === 'updateUser') return { user: readProgress(user) }
  if (action === 'updateNotation' && isNotation(notationLevel)) return { notationLevel }
  const read = action === 'updateCategories' && readCategories(categories)
  return read ? { categories: read } : {}
}
