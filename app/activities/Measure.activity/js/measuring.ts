import { shallowRef } from 'vue'
import { environment } from 'vorla-web/env'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields } from 'vorla-web/kit/checks'
import { Common } from 'vorla-web/kit/common'
import { announce } from 'vorla-web/kit/people'
import { shareSession, type Session } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { messageOf, withMessage, type Change } from './messages'
import { fromSaved } from './saved'
import { firstScope, inView, type Scope } from './scope'

/** A change as it travels. */
interface Content {
  action: string
  data: unknown
}

/** What the child has set, alone or together with others. */
export const scope = shallowRef<Scope>(firstScope)

let session: Session<{ content: Content }> | null = null
let common: Common<Scope, Content> | null = null

export function change(action: Change, next: Scope): void {
  // Who joins others takes what they have set before she changes it.
  if (!common || !session?.shared || common.isArriving) {
    common?.begin(next)
    scope.value = next
    return
  }
  const content = messageOf(action, next)
  common.change(content)
  scope.value = common.now
  session.send({ content })
}

export function show(view: Scope['view']): void {
  if (scope.value.view !== view) change('UpdateTimeOrFreq', inView(scope.value, view))
}

/** `state` is what a newcomer gets. */
export function measureTogether(
  bundleId: string,
  palette: PresencePalette,
  state: (scope: Scope) => object,
): void {
  const all = new Common<Scope, Content>(
    scope.value,
    (scope, { action, data }) => withMessage(scope, action, data),
    !!environment().sharedId,
  )
  common = all
  session = shareSession<{ user: Peer; content: Content }>({
    bundleId,
    palette,
    compressed: true,
    ownMessages: true,
    onMessage({ content }, isOwn) {
      const { action, data } = fields(content)
      if (action !== 'init') all.receive({ action: String(action), data }, isOwn)
      else if (all.isArriving && !isOwn) takeAll(data)
      scope.value = all.now
    },
    onUser(change) {
      announce(change)
      if (!session!.host) return
      arriveAlone() // the one she waited for may have gone
      session!.welcome({ content: { action: 'init', data: state(all.settled) } })
    },
    onAlone: arriveAlone,
  })

  function arriveAlone() {
    all.arrive()
    scope.value = all.now
  }

  function takeAll(data: unknown) {
    try {
      all.arrive(fromSaved(data).scope)
    } catch (reason) {
      console.warn('What the others have set can’t be read:', reason)
    }
  }
}
