import type { Answer, Picture } from './finder'
import type { Person } from './keypoints'

/** Pixels a side of the pictures that the model takes. */
export const pictureSide = 192
export const modelConfig = { architecture: 'MoveNet', inputResolution: pictureSide }

let worker: Worker | null = null
let asked = 0
const waiting = new Map<number, { resolve(person: Person): void; reject(reason: Error): void }>()

/** The person in a square picture; fails when the model can't be loaded. */
export function findPerson(pixels: ImageData): Promise<Person> {
  worker ??= start()
  const picture: Picture = {
    id: ++asked,
    model: new URL('models/movenet-lightning.json', location.href).href,
    pixels,
  }
  worker.postMessage(picture)
  return new Promise((resolve, reject) => waiting.set(picture.id, { resolve, reject }))
}

let prepared: Promise<unknown> | null = null
let loaded = false
export const isModelLoaded = (): boolean => loaded

/** Loads the model while the child chooses her film: the first picture takes seconds. */
export function prepare(): void {
  prepared ??= findPerson(new ImageData(pictureSide, pictureSide)).then(
    () => (loaded = true),
    () => (prepared = null),
  )
}

function start(): Worker {
  const started = new Worker(new URL('./finder.ts', import.meta.url), { type: 'module' })
  started.onmessage = ({ data: { id, person } }: MessageEvent<Answer>) => {
    const { resolve, reject } = waiting.get(id)!
    waiting.delete(id)
    if (person) resolve(person)
    else reject(new Error('No persons can be found'))
  }
  started.onerror = () => {
    worker = null
    waiting.forEach(({ reject }) => reject(new Error('The worker has failed')))
    waiting.clear()
  }
  return started
}
