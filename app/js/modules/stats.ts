import { localStorage as store } from 'vorla-web/datastore'
import { getClientName, getVersion } from '../platform'
import { failure, getToken, postStats } from './server'
import { getOption, getServerInformation, getServerURL, isConnected } from './user/record'

const key = 'vorla_stats'
const statPackageSize = 5
const statMaxLocalSize = 20

/** Events are recorded only where the child and the server agree to it. */
export const isActive = (): boolean =>
  getOption('stats') === true && isConnected() && getServerInformation()?.options?.statistics === true

/** Records where something happened, what, what it concerned, and a further value. */
export function trace(object: string, action: string, label?: string | null, value?: string | null): void {
  if (!isActive()) return
  console.log(`Tembrolin: ${action}(${object}, ${label}, ${value})`)
  const event = {
    user_id: getToken()?.x_key,
    user_agent: navigator.userAgent,
    timestamp: Date.now(),
    client_type: getClientName(),
    version: getVersion(),
    event_source: 'Tembrolin',
    event_object: object,
    event_action: action,
    event_label: label,
    event_value: value,
  }
  const events = [...pending(), event]
  store.setValue(key, events)
  if (events.length >= statPackageSize) {
    console.log('Tembrolin: Send stat to server')
    void sendAll(events)
  }
}

/** Forgets what is pending; with `forceSave` it is sent once more before. */
export function clean(forceSave = false): void {
  const events = pending()
  if (forceSave && events.length && isActive()) void sendAll(events)
  store.removeValue(key)
}

const pending = () => store.getValue<object[]>(key) ?? []

async function sendAll(events: object[]) {
  try {
    await postStats(events, getServerURL())
    const sent = new Set(events.map((event) => JSON.stringify(event)))
    const rest = pending().filter((event) => !sent.has(JSON.stringify(event)))
    if (store.getValue(key)) store.setValue(key, rest)
  } catch (error) {
    if (error !== failure.noStatistics) console.log('Error sending log')
    if (pending().length > statMaxLocalSize) store.setValue(key, pending().slice(-statMaxLocalSize))
  }
}
