import { clean as cleanHistory } from './history'
import { forgetAllUnsent, leaveDevice } from './journal/unsent'
import { getToken } from './server'
import { clean as cleanStats } from './stats'
import { forgetChanges } from './user/changes'
import { removeUser } from './user/record'

export { getUser, removeUser, setUser } from './user/record'

/**
 * Takes the user and her journal off this device. `full` also removes the recent users, statistics
 * and everybody's unsent work; otherwise hers is kept until she logs in again.
 */
export async function reinitialize(full: boolean): Promise<void> {
  await leaveDevice(full ? undefined : getToken()?.x_key, removeUser)
  if (!full) return
  cleanHistory()
  cleanStats()
  forgetAllUnsent()
  forgetChanges()
}
