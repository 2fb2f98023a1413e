import { switchOff } from './camera'
import { dataUrlOf } from './files'

export interface Recording {
  stop(): void
  /** What was heard or seen until then, as a data address. */
  readonly done: Promise<string>
  /** What is there already, up to the last second: a page that is being closed can't wait for the end. */
  soFar(): string | null
}

const second = 1000

/**
 * Records what a microphone or camera gives, until it is stopped or somebody pulls the plug. Then the light
 * of the device goes out.
 */
export function record(stream: MediaStream, options?: MediaRecorderOptions): Recording {
  const recorder = new MediaRecorder(stream, options)
  const parts: Blob[] = []
  // Firefox forgets the type of a recorder that has stopped.
  const type = () => (parts[0]?.type || recorder.mimeType).split(';')[0]
  const address = () => dataUrlOf(new Blob(parts, { type: type() }))
  let soFar: string | null = null
  const done = new Promise<string>((resolve, reject) => {
    recorder.ondataavailable = async ({ data }) => {
      parts.push(data)
      if (recorder.state === 'recording') soFar = await address().catch(() => soFar)
    }
    recorder.onstop = () => {
      switchOff(stream)
      address().then(resolve, reject)
    }
  })
  recorder.start(second)
  return { stop: () => recorder.state !== 'inactive' && recorder.stop(), done, soFar: () => soFar }
}
