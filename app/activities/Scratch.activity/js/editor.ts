import type { Collections, Sprite } from './library'

/** What the page uses of the machine that runs the programs. */
export interface Machine {
  /** The bytes of a project file, or a project without files. */
  loadProject(project: ArrayBuffer | string): Promise<void>
  saveProjectSb3(): Promise<Blob>
  /** Holds all programs still, until it is started again. */
  quit(): void
  start(): void
  on(event: 'PROJECT_CHANGED' | 'PROJECT_RUN_START' | 'PROJECT_RUN_STOP', listener: () => void): void
}

export interface Project {
  targets: Pick<Sprite, 'name' | 'costumes' | 'sounds'>[]
}

/** What the editor asks of its page; tools/blocks/changes.ts puts these questions into its script. */
interface BlockHome extends Collections {
  language: string
  newProject(empty: Project): Project
}

interface EditorProps {
  projectId: string
  basePath: string
  canSave: boolean
  onVmInit(machine: Machine): void
  onProjectLoaded(): void
}

declare global {
  interface Window {
    blockHome: BlockHome
    GUI: {
      default: { setAppElement(element: Element): void }
      AppStateHOC(editor: unknown): unknown
    }
    React: { createElement(component: unknown, props: EditorProps): unknown }
    ReactDOM: { render(element: unknown, place: Element): void }
  }
}

const folder = 'editor/'

/** Puts the editor into its place, with a new project; it takes some seconds. */
export async function openEditor(place: Element, home: BlockHome): Promise<Machine> {
  window.blockHome = home
  await runScript(`${folder}editor.js`)
  const { GUI, React, ReactDOM } = window
  return new Promise((resolve) => {
    let machine: Machine
    const props: EditorProps = {
      projectId: '0', // without one it waits for ever
      basePath: folder,
      canSave: false,
      onVmInit: (started) => void (machine = started),
      onProjectLoaded: () => resolve(machine),
    }
    GUI.default.setAppElement(place)
    ReactDOM.render(React.createElement(GUI.AppStateHOC(GUI.default), props), place)
    // It would ask at every stop whether the child really wants to leave: the page keeps her work.
    window.onbeforeunload = null
  })
}

function runScript(address: string): Promise<void> {
  const script = document.createElement('script')
  return new Promise((resolve, reject) => {
    script.onload = () => resolve()
    script.onerror = () => reject(new Error(`${address} can’t be fetched`))
    script.src = address
    document.head.append(script)
  })
}
