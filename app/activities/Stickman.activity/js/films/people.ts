import { askWorker } from 'vorla-web/kit/askworker'
import type { Picture } from './finder'
import type { Person } from './keypoints'

/** Pixels a side of the pictures that the model takes. */
export const pictureSide = 192
export const modelConfig = { architecture: 'MoveNet', inputResolution: pictureSide }

const ask = askWorker<Picture, Person>(
  () => new Worker(new URL('./finder.ts', import.meta.url), { type: 'module' }),
)

/** The person in a square picture; fails when the model can't be loaded. */
export const findPerson = (pixels: ImageData): Promise<Person> =>
  ask({ model: new URL('models/movenet-lightning.json', location.href).href, pixels })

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
