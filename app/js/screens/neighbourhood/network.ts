import type { Peer, SharedInfo } from 'vorla-web/presence'

/** Who is on the server, and who works on what together. */

export interface Group<Activity> {
  shared: SharedInfo
  activity: Activity
  members: Peer[]
}

/** Who works on something that is known here stands beside it, everybody else alone. */
export function gather<Activity>(
  users: Peer[],
  shared: SharedInfo[],
  activityOf: (id?: string) => Activity | undefined,
): { alone: Peer[]; groups: Group<Activity>[] } {
  const groups = shared.flatMap((one) => {
    const activity = activityOf(one.activityId)
    if (!activity || !one.users?.length) return []
    const members = one.users.flatMap((id) => users.find(({ networkId }) => networkId === id) ?? [])
    return [{ shared: one, activity, members }]
  })
  const together = new Set(groups.flatMap(({ members }) => members))
  return { alone: users.filter((user) => !together.has(user)), groups }
}

/** Icons stay where they are until somebody comes or goes. */
export const sameUsers = (known: Peer[], users: Peer[]) =>
  known.length === users.length &&
  users.every(({ networkId }) => known.some((user) => user.networkId === networkId))

export const sameActivities = (known: SharedInfo[], shared: SharedInfo[]) =>
  known.length === shared.length &&
  shared.every(({ id, activityId, users }) =>
    known.some(
      (one) => one.id === id && one.activityId === activityId && one.users?.length === users?.length,
    ),
  )
