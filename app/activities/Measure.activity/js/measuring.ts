import { shallowRef } from 'vue'
import { environment } from 'vorla-web/env'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { shareSession, type Session } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { messageOf, withMessage, type Change } from './messages'
import { fromSaved } from './saved'
import { firstScope, inView, type Scope } from './scope'

interface Message {
  content: { action: string; data: unknown }
}

/** What the child has set, alone or together with others. */
export const scope = shallowRef<Scope>(firstScope)

let session: Session<Message> | null = null
/** Who joins others takes what they have set before she changes it. */
let waiting = false
/** How many changes of each kind are on their way to the others. */
const underway = new Map<string, number>()

export function change(action: Change, next: Scope): void {
  scope.value = next
  if (waiting || !session?.shared) return
  underway.set(action, (underway.get(action) ?? 0) + 1)
  session.send({ content: messageOf(action, next) })
}

export function show(view: Scope['view']): void {
  if (scope.value.view !== view) change('UpdateTimeOrFreq', inView(scope.value, view))
}

/** `state` is what a newcomer gets. */
export function measureTogether(bundleId: string, palette: PresencePalette, state: () => object): void {
  waiting = !!environment().sharedId
  session = shareSession<Message & { user: Peer }>({
    bundleId,
    palette,
    compressed: true,
    ownMessages: true,
    onMessage({ user, content }) {
      const { action, data } = fields(content)
      if (user.networkId !== session!.me?.networkId) take(String(action), data)
      else underway.set(String(action), (underway.get(String(action)) ?? 1) - 1)
    },
    onUser(change) {
      announce(change)
      if (!session!.host) return
      waiting = false // also when the one she waited for has gone
      session!.send({ content: { action: 'init', data: state() } })
    },
    onAlone: () => void (waiting = false),
  })
}

function take(action: string, data: unknown) {
  if (action === 'init') takeAll(data)
  // Everybody gets all changes in one order: hers, which is still on its way, comes after this one.
  else if (!waiting && !underway.get(action)) scope.value = withMessage(scope.value, action, data)
}

/** Only who has just come needs it; what the others change meanwhile would be undone. */
function takeAll(data: unknown) {
  if (!waiting) return
  try {
    scope.value = fromSaved(data).scope
    waiting = false
  } catch (reason) {
    console.warn('What the others have set can’t be read:', reason)
  }
}
