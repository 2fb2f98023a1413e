import { isClosing } from 'vorla-web/activity/stop'
import { keepOpen } from 'vorla-web/datastore'
import { dataUrlOf } from 'vorla-web/kit/files'
import type { Machine } from './editor'

const pause = 700

/** The bytes of the project file that an entry holds as a data URL. */
export async function projectIn(text: unknown): Promise<ArrayBuffer> {
  if (typeof text !== 'string' || !/^data:[^,]*;base64,./.test(text)) throw new Error('It is no project')
  return (await fetch(text)).arrayBuffer()
}

/**
 * Has the text for the journal ready soon after each change: making it takes a while, and a window that is being
 * closed has none. The result gives it, made anew if need be, but never while `closing`.
 */
export function keepReady(machine: Machine, stored?: string) {
  let ready = { text: stored, state: stored === undefined ? -1 : 0 }
  let state = 0
  let running = false
  let held = false
  let packing: { text: Promise<string>; state: number } | null = null
  let timer: ReturnType<typeof setTimeout>

  /** Songs take many seconds: Stop waits for them. */
  function make(): Promise<string> {
    if (packing?.state === state) return packing.text
    const text = pack().finally(() => {
      if (packing?.text === text) packing = null
    })
    packing = { text, state }
    void keepOpen(text, { slow: true })
    return text
  }

  async function pack(): Promise<string> {
    const made = state
    const project = await machine.saveProjectSb3()
    if (project.size === 0) throw new Error('The project came out empty')
    const text = await dataUrlOf(project)
    if (made >= ready.state) ready = { text, state: made }
    return text
  }

  function changed() {
    state++
    clearTimeout(timer)
    timer = setTimeout(() => {
      make().catch((reason) => console.error('The project can’t be packed:', reason))
    }, pause)
  }

  /** What a program has moved and counted belongs to the project. */
  function noteMoves() {
    if (running && !held) state++
  }

  machine.on('PROJECT_CHANGED', changed)
  machine.on('PROJECT_RUN_START', () => void (running = true))
  machine.on('PROJECT_RUN_STOP', () => {
    running = false
    changed()
  })
  // Else Stop would wait for ever: whenever the project is packed, its program has changed it again.
  window.addEventListener('activityStop', () => {
    noteMoves()
    held = true
    machine.quit()
  })
  // The page couldn't close, and she goes on. While it still waits, a press anywhere would make it wait anew.
  const goOn = () => {
    if (isClosing()) return
    if (held) machine.start()
    held = false
  }
  // The editor lets no click follow a finger on its blocks and its stage, and games are played with keys.
  for (const press of ['pointerdown', 'keydown']) window.addEventListener(press, goOn, { capture: true })
  if (stored === undefined) changed()

  return (closing: boolean): string | undefined | Promise<string> => {
    if (closing) return ready.text
    noteMoves()
    return ready.state === state ? ready.text : make()
  }
}
