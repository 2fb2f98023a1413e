import { parseAddress } from 'vorla-web/kit/web'

/** What a link into the platform may start: an activity, with an entry or together with others. */
export interface Redirection {
  activityId: string | null
  objectId: string | null
  name: string | null
  sharedId: string | null
}

/** Nothing but these values is taken from the address; null when it leads elsewhere. */
export function redirection(address: string, page: string): Redirection | null {
  const target = parseAddress(decoded(address), page)
  if (target?.origin !== new URL(page).origin) return null
  const value = (key: string) => target.searchParams.get(key)
  return { activityId: value('a'), objectId: value('o'), name: value('n'), sharedId: value('s') }
}

/** Some links are encoded twice. */
function decoded(address: string): string {
  if (parseAddress(address)) return address
  try {
    return decodeURIComponent(address)
  } catch {
    return address
  }
}
