import { askWorker } from './askworker'
import { pack, unpack } from './packing'
import type { Task } from './packing-worker'

const ask = askWorker<Task, string>(
  () => new Worker(new URL('./packing-worker.ts', import.meta.url), { type: 'module' }),
)

/**
 * What `kit/packing` does, beside the page: photos take a second, and a finger waits for nothing. One after the
 * other. Without the worker the page does it itself.
 */
export const packAside = (text: string): Promise<string> =>
  ask({ work: 'pack', text }).catch(() => pack(text))
export const unpackAside = (packed: string): Promise<string> =>
  ask({ work: 'unpack', text: packed }).catch(() => unpack(packed))
