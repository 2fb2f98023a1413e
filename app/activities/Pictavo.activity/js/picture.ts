import { isPicture } from 'vorla-web/kit/checks'
import { loadPicture } from 'vorla-web/kit/files'
import { pack } from 'vorla-web/kit/packing'
import type { Task } from './packer'

/**
 * A picture of the comic. The journal holds it packed, and to pack or unpack a photo takes too long for a
 * finger that moves something: that happens once, beside the page.
 */
export class Picture {
  private decoded: Promise<HTMLImageElement | null> | null = null

  private constructor(
    readonly name: string,
    private address: string | null,
    private text: string | null,
  ) {}

  static fromChild(name: string, address: string): Picture {
    const picture = new Picture(name, address, null)
    void work('pack', address).then((text) => (picture.text ??= text))
    return picture
  }

  /** Without a text it is lost: its box stays empty. */
  static fromJournal(name: string, packed: string | null): Picture {
    return new Picture(name, null, packed)
  }

  /** Null for a lost picture. */
  get packed(): string | null {
    // Who stops right after she has chosen it waits for it.
    if (this.text === null && this.address !== null) this.text = pack(this.address)
    return this.text
  }

  /** Null when it can't be read. */
  image(): Promise<HTMLImageElement | null> {
    return (this.decoded ??= this.decode())
  }

  private async decode(): Promise<HTMLImageElement | null> {
    if (this.address === null && this.text !== null) this.address = await work('unpack', this.text)
    return isPicture(this.address) ? loadPicture(this.address) : null
  }
}

let worker: Worker | null = null
let asked = 0
const waiting = new Map<number, (text: string) => void>()

function work(work: Task['work'], text: string): Promise<string> {
  worker ??= startWorker()
  const task: Task = { id: ++asked, work, text }
  worker.postMessage(task)
  return new Promise((resolve) => waiting.set(task.id, resolve))
}

function startWorker(): Worker {
  const started = new Worker(new URL('./packer.ts', import.meta.url), { type: 'module' })
  started.onmessage = ({ data: { id, text } }: MessageEvent<Omit<Task, 'work'>>) => {
    waiting.get(id)?.(text)
    waiting.delete(id)
  }
  return started
}
