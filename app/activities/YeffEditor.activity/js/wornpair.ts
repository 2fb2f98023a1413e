import { findIndex, defaultPair, type Pair } from 'vorla-web/colors'
import { keepOpen, localStorage } from 'vorla-web/datastore'
import { appAddress, environment, type UserRecord } from 'vorla-web/env'
import { cleanPair } from 'vorla-web/peer'

/** Two colours, and their place in the colour table. */
export interface Worn extends Pair {
  number: number
}

const key = 'vorla_settings'

/** What the child wears now. */
export function wornPair(): Worn {
  const { colorvalue = defaultPair, color } = environment().user ?? {}
  return { ...cleanPair(colorvalue), number: Number(color ?? findIndex(colorvalue)) }
}

/** From now on she wears these everywhere; her server hears of it too, or `missed` is called. */
export function wearEverywhere({ stroke, fill, number }: Worn, missed: () => void): void {
  const user = localStorage.getValue<UserRecord>(key)
  if (!user) return
  localStorage.setValue(key, { ...user, colorvalue: { stroke, fill }, color: number })
  if (user.networkId && user.server && user.token)
    void keepOpen(tellServer(user, { stroke, fill }).catch(missed))
}

/** The home view asks the server who she is: it must know before she is there. */
async function tellServer({ server, networkId, token }: UserRecord, color: Pair): Promise<void> {
  const { x_key, access_token } = token as { x_key: string; access_token: string }
  const base = server?.url || appAddress('').replace(/\/$/, '')
  const { ok, status } = await fetch(`${base}/api/v1/users/${encodeURIComponent(networkId!)}`, {
    method: 'PUT',
    headers: {
      'Content-type': 'application/x-www-form-urlencoded',
      'x-key': x_key,
      'x-access-token': access_token,
    },
    body: `user=${encodeURI(JSON.stringify({ color }))}`,
    signal: AbortSignal.timeout(3000),
  })
  if (!ok) throw new Error(`The server refuses the new colours: ${status}`)
}
