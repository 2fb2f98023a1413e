import { loadJson } from './files'

/** As it can be asked for from this page; empty for what doesn't lie in the web. */
export function webAddress(address: string, page = location.href): string {
  // A safe page may not ask for anything in the clear.
  const safe = page.startsWith('https:') ? address.replace(/^http:/i, 'https:') : address
  const url = safe && URL.canParse(safe, page) ? new URL(safe, page) : null
  return url && /^https?:$/.test(url.protocol) ? url.href : ''
}

/** What a server says. Some take a question and never answer. */
export function answerFrom(address: string): Promise<unknown> {
  const noAnswer = new Promise((_, fail) => setTimeout(fail, 20_000, new Error(`No answer from ${address}`)))
  return Promise.race([loadJson(address), noAnswer])
}
