/**
 * A program that shows the page in a web view of its own has no other way in and out: it reads the console, and
 * calls `Vorla.sendMessage`.
 */
declare global {
  interface Window {
    Vorla?: { sendMessage(name: string, data?: string): void }
  }
}

/** A message to the host. Lengths count as JavaScript counts them. */
export function messageLine(name: string, data?: unknown): string {
  const json = data ? JSON.stringify(data) : ''
  return `vorla://${name.length}/${name}/${json.length}/${json}`
}

export const sendToHost = (name: string, data?: unknown) => console.log(messageLine(name, data))

/** Calls the handler of each message that comes. */
export function hearHost(handlers: Record<string, (data: unknown) => void>): void {
  window.Vorla = {
    sendMessage(name, data) {
      if (Object.hasOwn(handlers, name)) handlers[name]!(data ? JSON.parse(data) : undefined)
    },
  }
}
