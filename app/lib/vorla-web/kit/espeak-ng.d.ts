declare module 'espeak-ng' {
  interface Files {
    writeFile(name: string, content: string): void
    readFile(name: string): Uint8Array
  }
  interface Options {
    arguments: string[]
    preRun?: ((engine: { FS: Files }) => void)[]
    print?(line: string): void
    printErr?(line: string): void
    instantiateWasm?(
      imports: WebAssembly.Imports,
      started: (instance: WebAssembly.Instance, code: WebAssembly.Module) => void,
    ): object
  }
  export default function createEngine(options: Options): Promise<{ FS: Files }>
}
