import type { Task } from './packing-worker'

let worker: Worker | null = null
let asked = 0
const waiting = new Map<number, (text: string) => void>()

/** What `kit/packing` does, beside the page: photos take a second, and a finger waits for nothing. One after the other. */
export const packAside = (text: string): Promise<string> => ask('pack', text)
export const unpackAside = (packed: string): Promise<string> => ask('unpack', packed)

function ask(work: Task['work'], text: string): Promise<string> {
  worker ??= startWorker()
  const task: Task = { id: ++asked, work, text }
  worker.postMessage(task)
  return new Promise((resolve) => waiting.set(task.id, resolve))
}

function startWorker(): Worker {
  const started = new Worker(new URL('./packing-worker.ts', import.meta.url), { type: 'module' })
  started.onmessage = ({ data: { id, text } }: MessageEvent<Omit<Task, 'work'>>) => {
    waiting.get(id)?.(text)
    waiting.delete(id)
  }
  return started
}
