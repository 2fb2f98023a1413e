import { appAddress, environment } from './env'

type Answer = (error: null, result: unknown) => void
const nothing = () => {}

/** The way back to the host. Names that nobody answers do nothing. */
export function sendMessage(name: string, _parameters?: unknown, callback?: Answer): void {
  if (name === 'activity.close') location.replace(hostPage())
  if (name === 'activity.get_yeff_color') {
    const { stroke = '#FF2B34', fill = '#005FE4' } = environment().user?.colorvalue ?? {}
    callback?.(null, [[stroke, fill]])
  }
}

const hostPage = () =>
  location.pathname.includes('/activities/') ? appAddress('index.html') : '../../index.html'

// Pages written for a host in another process call these; here the host has no such channel.
const stream = () => ({
  open: nothing,
  read: nothing,
  gotData: nothing,
  write: nothing,
  send: nothing,
  close: nothing,
})
export const onNotification: (name: string, callback: (...values: unknown[]) => void) => void = nothing
export const listen: () => void = nothing
export const sendBinary: (data: unknown, callback?: Answer) => void = nothing
export const close: () => void = nothing
export const createInputStream = stream
export const createOutputStream = stream
