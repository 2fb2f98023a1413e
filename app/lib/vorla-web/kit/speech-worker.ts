import createEngine from 'espeak-ng'
import engineCode from 'espeak-ng/dist/espeak-ng.wasm?url'
import { answerPage } from './askworker'

export interface Task {
  text: string
  voice: string
  speed: number
  pitch: number
}

let compiled: Promise<WebAssembly.Module> | null = null

answerPage(speak)

/** The engine is a command-line program: each run starts it afresh, from code that is compiled once. */
async function speak({ text, voice, speed, pitch }: Task): Promise<Uint8Array> {
  compiled ??= WebAssembly.compileStreaming(fetch(engineCode))
  compiled.catch(() => (compiled = null))
  const code = await compiled
  const engine = await createEngine({
    arguments: ['-v', voice, '-s', `${speed}`, '-p', `${pitch}`, '-b', '1', '-w', 'sound.wav', '-f', 'text'],
    preRun: [({ FS }) => FS.writeFile('text', text)],
    print: () => {},
    printErr: () => {},
    instantiateWasm(imports, started) {
      void WebAssembly.instantiate(code, imports).then((instance) => started(instance, code))
      return {}
    },
  })
  return engine.FS.readFile('sound.wav')
}
