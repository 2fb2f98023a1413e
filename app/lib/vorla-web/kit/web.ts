import { loadJson } from './files'

/** Null for what is no address. The browser's own `URL.parse` is missing on many a tablet. */
export function parseAddress(address: string, page?: string | URL): URL | null {
  try {
    return new URL(address, page)
  } catch {
    return null
  }
}

/** As it can be asked for from this page; empty for what doesn't lie in the web. */
export function webAddress(address: string, page = location.href): string {
  // A safe page may not ask for anything in the clear.
  const safe = page.startsWith('https:') ? address.replace(/^http:/i, 'https:') : address
  const url = safe ? parseAddress(safe, page) : null
  return url && /^https?:$/.test(url.protocol) ? url.href : ''
}

const publicHost: string | undefined = import.meta.env['VITE_PUBLIC_HOST']

/**
 * An activity's folder on the platform's public server, which has what others leave out. `VITE_PUBLIC_HOST` names
 * that server; without it nothing is asked for outside, and the answer is empty.
 */
export const publicFolder = (activity: string): string =>
  publicHost ? `https://${publicHost}/activities/${activity}.activity/` : ''

/** What a server says. Some take a question and never answer. */
export function answerFrom(address: string): Promise<unknown> {
  const noAnswer = new Promise((_, fail) => setTimeout(fail, 20_000, new Error(`No answer from ${address}`)))
  return Promise.race([loadJson(address), noAnswer])
}
