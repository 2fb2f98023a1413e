import { localStorage } from '../datastore'
import { environment, getURLScheme, inDesktopWindow } from '../env'

const key = 'vorla_stats'

/** Notes what the user does, if she agreed and the host collects it: the host made the list then. */
export function traceStats(object: string, action: string, label: unknown, value: unknown): void {
  const { user, bundleId } = environment()
  const records = localStorage.getValue<unknown[]>(key)
  if (!user?.options?.stats || !Array.isArray(records)) return
  const isWebPage = getURLScheme().startsWith('http') && !inDesktopWindow()
  records.push({
    user_id: user.networkId,
    user_agent: navigator.userAgent,
    timestamp: Date.now(),
    client_type: isWebPage ? 'Web App' : 'App',
    event_source: bundleId,
    event_object: object,
    event_action: action,
    event_label: label,
    event_value: value,
  })
  localStorage.setValue(key, records)
}
