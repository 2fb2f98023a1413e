import { switchOff } from './camera'
import { dataUrlOf } from './files'

export interface Recording {
  stop(): void
  /** What was heard or seen until then, as a data address. */
  readonly done: Promise<string>
}

/**
 * Records what a microphone or camera gives, until it is stopped or somebody pulls the plug. Then the light
 * of the device goes out.
 */
export function record(stream: MediaStream, options?: MediaRecorderOptions): Recording {
  const recorder = new MediaRecorder(stream, options)
  const parts: Blob[] = []
  const done = new Promise<string>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => parts.push(data)
    recorder.onstop = () => {
      switchOff(stream)
      dataUrlOf(new Blob(parts, { type: recorder.mimeType.split(';')[0] })).then(resolve, reject)
    }
  })
  recorder.start()
  return { stop: () => recorder.state !== 'inactive' && recorder.stop(), done }
}
