import { sendMessage } from '../bus'
import type { Pair } from '../colors'
import { getEnvironment, type Environment } from '../env'
import { ActivityPalette } from '../graphics/activitypalette'
import { colorize } from '../graphics/icon'
import { wear } from '../graphics/wear'
import type { Entry, Failure } from '../journal/types'
import { hearEachLetter } from '../letters'
import { notice } from '../notice'
import presence, { type PresenceClient } from '../presence'
import { answerPresses } from '../presses'
import { add } from '../shortcut'
import { say } from '../texts'
import { getDatastoreObject } from './entry'
import { bindStopButton, closeWithoutSaving, isHostThere, isLeaving } from './stop'
import { keepInReach, nameButtons } from './toolbar'

export { getDatastoreObject } from './entry'
export { traceStats } from './statistics'
export { close } from './stop'

const longestJoin = 5000

/** Why she goes on alone who comes back to what she has shared, and finds only an old page of her own. */
export const othersGone = { code: -3 }

type Joined = (error: Failure | null, presence: PresenceClient) => void
let joined: { error: Failure | null } | null = null
let waiting: Joined | null = null

/** Makes the page an activity: its buttons, its journal entry, its colours, the others. Once per page. */
export function setup(): void {
  const activityButton = document.getElementById('activity-button')
  const stopButton = document.querySelector<HTMLButtonElement>('#stop-button')
  const toolbar = document.getElementById('main-toolbar')
  const entry = getDatastoreObject()
  const palette = activityButton && new ActivityPalette(activityButton, entry)
  getYeffColor((_, pair) => {
    if (activityButton) colorize(activityButton, pair)
    wear(pair)
  })
  if (stopButton) bindStopButton(stopButton)
  if (toolbar) keepInReach(toolbar)
  nameButtons()
  answerPresses()
  hearEachLetter()
  add('Ctrl', 'Q', closeWithoutSaving)
  // A page that the browser has kept would store its old state over what she has made since.
  window.addEventListener('pageshow', ({ persisted }) => persisted && location.reload())
  // A page that stood open during an upgrade misses what the server no longer has. A new one would end a game.
  // When she leaves, Firefox gives up whatever still loads: that isn't missing.
  window.addEventListener('vite:preloadError', async () => {
    if (isLeaving()) return
    const reason = (await isHostThere()) ? 'partMissing' : 'serverAway'
    notice(say(reason), { ms: 5000, replace: true })
  })

  getEnvironment((_, environment) => {
    const { activityName, activityId, bundleId, objectId, standAlone, user } = environment
    const name = user?.activities?.find(({ id }) => id === bundleId)?.name ?? ''
    document.title = `${say('activityTitle', { name })} - Tembrolin`
    if (!objectId) {
      entry.setMetadata({
        title: say('activityTitle', { name: activityName ?? '' }),
        title_set_by_user: '0',
        activity: bundleId ?? '',
        activity_id: activityId ?? '',
      })
    }
    joinOthers(environment, activityButton)
    entry.save(() => entry.getMetadata((_, metadata) => palette?.setTitleDescription(metadata)))
    if (standAlone && stopButton) stopButton.style.display = 'none'
  })
}

function joinOthers({ sharedId }: Environment, activityButton: HTMLElement | null) {
  const report = (error: Failure | null) => {
    if (joined) return
    joined = { error }
    waiting?.(error, presence)
    waiting = null
  }
  presence.joinNetwork((error) => {
    if (error || !sharedId) return report(error)
    presence.joinSharedActivity(sharedId, ({ colorvalue, users, owner }) => {
      if (activityButton && colorvalue) colorize(activityButton, colorvalue)
      if (users!.length > 1) return report(null)
      // Only another page of hers is there, perhaps one whose line is broken: nobody would ever greet her.
      presence.leaveNetwork()
      presence.sharedInfo = null
      report(owner === presence.getUserInfo()!.networkId ? othersGone : { code: -2 })
    })
    setTimeout(() => {
      if (joined) return
      if (!presence.getSharedInfo()) presence.leaveNetwork() // all others have gone: she goes on alone
      report(null)
    }, longestJoin)
  })
}

/**
 * The line to the others, at once. The callback comes when it stands, and when the shared activity is
 * joined that the page was started for; only the last caller is called.
 */
export function getPresenceObject(callback?: Joined): PresenceClient {
  if (callback && joined) {
    const { error } = joined
    queueMicrotask(() => callback(error, presence))
  } else if (callback) waiting = callback
  return presence
}

/** The user's colours, before it returns. */
export function getYeffColor(callback: (error: null, pair: Pair) => void): void {
  sendMessage('activity.get_yeff_color', null, (_, answer) => {
    const [[stroke, fill]] = answer as [[string, string]]
    callback(null, { stroke, fill })
  })
}

/** Lets the user pick any entry of the journal. */
export function showObjectChooser(callback: (entry?: Entry) => void): void {
  void import('../graphics/journalchooser').then(({ show }) => show((entry) => callback(entry ?? undefined)))
}

/** The title in the activity palette; with a value, as if the child had typed it. */
export function entryTitle(value?: string): string {
  const field = document.querySelector<HTMLInputElement>('#activity-palette #title')
  if (field && value !== undefined) {
    field.value = value
    field.dispatchEvent(new FocusEvent('blur'))
  }
  return field?.value || (value ?? getDatastoreObject().newMetadata.title ?? '')
}
