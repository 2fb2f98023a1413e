import { appAddress, environment } from './env'

/** Whose activity this is; on the host's pages children come and go. */
let child = ''

/** Who uses this device now. While nobody does, a sheet that was left open is still its child's. */
export function owner(): string {
  const { user } = environment()
  return user?.networkId ?? user?.name ?? child
}

/** Calls back when the child has logged off in another tab or window. */
export const whenLoggedOff = (callback: () => void): void =>
  window.addEventListener('storage', ({ key, newValue }) => {
    if (key === 'vorla_settings' && newValue === null) callback()
  })

/** Whether another child has logged in since: what this page still writes would come into his journal. */
export const isLeftOver = (): boolean => child !== '' && owner() !== child

/**
 * A browser may show a child's activities in several tabs. When another child has logged in in one, hers go: he would
 * read her work there. Before, her session may only have ended: her sheet stays until she is back.
 */
export function leaveWithChild(): void {
  // The browser may load a tab again that has lain in the background: also when she has logged off, it is still hers.
  child = owner() || (history.state?.child ?? '')
  history.replaceState({ ...history.state, child }, '')
  window.addEventListener('storage', () => {
    child ||= owner()
    if (isLeftOver()) location.replace(appAddress('index.html'))
  })
}
