import * as settings from '../modules/settings'
import type { User } from '../modules/user'
import * as user from '../modules/user'

/**
 * Shows what this device knows of the user at once, and again what her server knows. Wait for it
 * before you change the record: the server's answer replaces it.
 */
export async function readOwnRecord(show: (user: User) => void): Promise<void> {
  const stored = settings.getUser()
  if (stored) show(stored)
  if (!user.isConnected()) return
  try {
    const record = await user.get()
    if (record) show(record)
  } catch (error) {
    console.log('Unable to load the user, error', error)
  }
}
