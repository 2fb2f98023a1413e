import type { Readable, Writable } from 'node:stream'

type Listener = (params: any, session?: string) => void // eslint-disable-line @typescript-eslint/no-explicit-any

/** Speaks the DevTools protocol with the browser over its pipe: JSON texts, each closed by a zero byte. */
export class DevTools {
  private last = 0
  private readonly waiting = new Map<number, { resolve(result: unknown): void; reject(error: Error): void }>()
  private readonly listeners = new Map<string, Listener>()

  constructor(
    private readonly input: Writable,
    output: Readable,
  ) {
    // The browser may go at any moment; its end is noticed by the process, not here.
    input.on('error', () => {})
    let parts: Buffer[] = []
    output.on('data', (chunk: Buffer) => {
      let from = 0
      for (let end = chunk.indexOf(0); end >= 0; end = chunk.indexOf(0, from)) {
        const text = Buffer.concat([...parts, chunk.subarray(from, end)]).toString()
        parts = []
        from = end + 1
        this.receive(JSON.parse(text))
      }
      parts.push(chunk.subarray(from))
    })
  }

  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  send(method: string, params: object = {}, sessionId?: string): Promise<any> {
    const id = ++this.last
    // As bytes: the texts of a film that wait for the browser would fill the memory that Node has for texts.
    this.input.write(
      Buffer.from(JSON.stringify({ id, method, params, ...(sessionId && { sessionId }) }) + '\0'),
    )
    return new Promise((resolve, reject) => this.waiting.set(id, { resolve, reject }))
  }

  on(event: string, listener: Listener): void {
    this.listeners.set(event, listener)
  }

  private receive(message: {
    id?: number
    method?: string
    params?: object
    result?: object
    error?: { message: string }
    sessionId?: string
  }): void {
    if (message.method) return this.listeners.get(message.method)?.(message.params, message.sessionId)
    const request = this.waiting.get(message.id!)
    this.waiting.delete(message.id!)
    if (message.error) request?.reject(new Error(message.error.message))
    else request?.resolve(message.result)
  }
}
