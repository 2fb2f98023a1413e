import createEngine from 'espeak-ng'
import engineCode from 'espeak-ng/dist/espeak-ng.wasm?url'

export interface Task {
  id: number
  text: string
  voice: string
  speed: number
  pitch: number
}

export interface Spoken {
  id: number
  /** A WAV file; none when the engine failed. */
  sound: Uint8Array | null
}

let compiled: Promise<WebAssembly.Module> | null = null

self.onmessage = async ({ data }: MessageEvent<Task>) => {
  const answer: Spoken = { id: data.id, sound: await speak(data) }
  self.postMessage(answer)
}

/** The engine is a command-line program: each run starts it afresh, from code that is compiled once. */
async function speak({ text, voice, speed, pitch }: Task): Promise<Uint8Array | null> {
  try {
    compiled ??= WebAssembly.compileStreaming(fetch(engineCode))
    const code = await compiled
    const engine = await createEngine({
      arguments: [
        '-v',
        voice,
        '-s',
        `${speed}`,
        '-p',
        `${pitch}`,
        '-b',
        '1',
        '-w',
        'sound.wav',
        '-f',
        'text',
      ],
      preRun: [({ FS }) => FS.writeFile('text', text)],
      print: () => {},
      printErr: () => {},
      instantiateWasm(imports, started) {
        void WebAssembly.instantiate(code, imports).then((instance) => started(instance, code))
        return {}
      },
    })
    return engine.FS.readFile('sound.wav')
  } catch (error) {
    compiled = null
    console.error('The text can’t be spoken:', error)
    return null
  }
}
