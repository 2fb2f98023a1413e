/*
 * Finds the keypoints of a person in one picture, inside a worker. `answerPage` hands each request
 * of the page to `find`, which loads the model on first use, strips the picture to plain colours,
 * runs the model and scales its output to the keypoint square. The model promise is shared by all
 * requests.
 */
import '@tensorflow/tfjs-backend-wasm'
import { setWasmPaths } from '@tensorflow/tfjs-backend-wasm'
import plain from '@tensorflow/tfjs-backend-wasm/dist/tfjs-backend-wasm.wasm?url'
import simd from '@tensorflow/tfjs-backend-wasm/dist/tfjs-backend-wasm-simd.wasm?url'
import { loadGraphModel, type GraphModel } from '@tensorflow/tfjs-converter'
import { setBackend, tensor4d, type Tensor } from '@tensorflow/tfjs-core'
import { answerPage } from 'vorla-web/kit/askworker'
import { parts, side, type Keypoint, type Person } from './keypoints'

/** The worker in which persons are found in pictures, so that the page stays quick meanwhile. */
export interface Picture {
  /** Address of the model; a worker has another folder than the page. */
  model: string
  /** Square, as large as the model wants it. */
  pixels: ImageData
}

/**
 * The promise is kept, not the finished model, so requests that come during loading wait for the
 * same load.
 */
let model: Promise<GraphModel> | null = null

answerPage(find)

async function load(address: string): Promise<GraphModel> {
  setWasmPaths({
    'tfjs-backend-wasm.wasm': plain,
    'tfjs-backend-wasm-simd.wasm': simd,
    'tfjs-backend-wasm-threaded-simd.wasm': simd,
  })
  await setBackend('wasm')
  return loadGraphModel(address)
}

async function find({ model: address, pixels: { data, width, height } }: Picture): Promise<Person> {
  model ??= load(address)
  // A failed load is forgotten, so that the next request tries again; the present one still fails
  // at the `await` below.
  model.catch(() => (model = null))
  const finder = await model
  const colours = new Int32Array(width * height * 3)
  // Drops the alpha value: the green of pixel 2 goes from `data[9]` to `colours[7]`.
  for (let pixel = 0; pixel < width * height; pixel++) {
    for (let colour = 0; colour < 3; colour++) colours[pixel * 3 + colour] = data[pixel * 4 + colour]!
  }
  const picture = tensor4d(colours, [1, height, width, 3], 'int32')
  const result = finder.execute(picture) as Tensor
  const values = await result.data()
  // Tensors of this backend aren't freed by garbage collection, so both are disposed of, but only
  // after the values have been copied out.
  picture.dispose()
  result.dispose()
  const keypoints = parts.map((part, index): [string, Keypoint] => {
    // Three values for each part, with y before x. They are fractions of the picture: 0.5 becomes
    // 256.5.
    const [y, x, score] = values.slice(index * 3, index * 3 + 3)
    return [part, { x: x! * side, y: y! * side, score: score! }]
  })
  return Object.fromEntries(keypoints) as Person
}
