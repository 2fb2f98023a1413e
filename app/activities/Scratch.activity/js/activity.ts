import { environment } from 'vorla-web/env'
import { loadJson } from 'vorla-web/kit/files'
import { needSolids } from 'vorla-web/kit/solids'
import { startPage } from 'vorla-web/kit/start'
import { createL10n, languageOf } from 'vorla-web/l10n'
import { openEditor, type Machine, type Project } from './editor'
import { fitScreen, letFingersZoom } from './fingers'
import { keepReady, projectIn } from './keeping'
import { collections, type Library } from './library'

const l10n = createL10n()
const coming = document.getElementById('coming')!
const place = document.getElementById('editor')!
let emptyProject: Project
let editor: Promise<Machine> | null = null
let ready: ReturnType<typeof keepReady>
let closing = false

/** In the editor "pt" is the Portuguese of Portugal; all else here speaks that of Brazil. */
const editorLanguage = (language: string): string => (language === 'pt' ? 'pt-br' : language)

async function start(): Promise<Machine> {
  try {
    const choice = collections(await loadJson<Library>('library.json'), (backdrop) => l10n.get(backdrop))
    return await openEditor(place, {
      ...choice,
      language: editorLanguage(languageOf(environment())),
      newProject({ targets: [stage, sprite], ...more }) {
        const { costumes, sounds } = choice.hero
        const hero = { ...sprite!, name: l10n.get('Hero'), costumes, sounds }
        return (emptyProject = { ...more, targets: [stage!, hero] })
      },
    })
  } catch (reason) {
    console.error('There is no editor:', reason)
    coming.textContent = l10n.get('Missing')
    return new Promise(() => {}) // the entry isn't to blame, and stays as it is
  }
}

// The page's own listeners come later, and save what is ready then.
window.addEventListener('pagehide', () => void (closing = true))
window.addEventListener('pageshow', () => void (closing = false))

fitScreen(document.querySelector('meta[content^="width=1024"]')!)
letFingersZoom(place)

// The editor would show addresses of other programs instead of its stage.
await needSolids(coming, () => document.createElement('canvas').getContext('webgl'))
await startPage<string>({
  l10n,
  form: 'raw',
  async restore(text) {
    const project = await projectIn(text)
    const machine = await (editor ??= start())
    await machine.loadProject(project)
    ready = keepReady(machine, text)
  },
  async fresh(why) {
    const machine = await (editor ??= start())
    if (why === 'unreadable') await machine.loadProject(JSON.stringify(emptyProject))
    ready = keepReady(machine)
  },
  save: () => ready(closing),
})
coming.remove()
