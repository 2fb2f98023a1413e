import { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { saveEntry, startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { notice } from 'vorla-web/notice'
import { broughtOnView, importFromJournal, loadTemplate, placeOnView } from './bringin'
import './debug'
import { askBeforeStop, exportAnimation } from './export'
import { poseByHand } from './hand'
import { givenTo } from './ids'
import { speedPalette, templatePalette, zoomPalette } from './palettes'
import { Picture } from './picture'
import { Playback } from './playback'
import { Removal } from './removal'
import { fromSaved, toSaved, type SavedScene } from './saved'
import { at } from './skeleton'
import { Stage } from './stage'
import { addFrame, growing, showFrames } from './strip'
import { shareStage } from './together'
import { tour } from './tour'

const element = <E extends HTMLElement = HTMLButtonElement>(id: string) => document.getElementById(id) as E
const press = (id: string, action: () => unknown) => element(id).addEventListener('click', action)

const titles = {
  'play-pause-button': 'PlayPause',
  'speed-button': 'Speed',
  'zoom-button': 'Zoom',
  'minus-button': 'RemoveStickmanTooltip',
  'addStickman-button': 'AddStickman',
  'template-button': 'Templates',
  'importJournal-button': 'ImportFromJournal',
  'import-button': 'Import',
  'export-button': 'Export',
  'add-button': 'AddFrame',
}

/** Names the figures that had only a number, the same in each saving. */
const opened = Date.now()
const canvas = element<HTMLCanvasElement>('stickman-canvas')
const playButton = element('play-pause-button')

const l10n = createL10n()
const stage = new Stage()
const playback = new Playback(stage, (playing) => {
  playButton.classList.toggle('playing', playing)
  picture.redraw()
})
const picture = new Picture(canvas, stage, playback)
stage.follow(({ stickmen }) => {
  element('canvas-loading-spinner').hidden = stickmen.length > 0
  element('add-button').disabled = growing(stage).length === 0
})

fullScreen()
await startPage<SavedScene>({
  l10n,
  restore(saved) {
    const { scene, speed, zoom, nextStickmanId } = fromSaved(saved, stage.color)
    Object.assign(stage, { nextStickmanId })
    playback.speed = speed
    picture.zoom = zoom
    if (scene.stickmen.length === 0) return firstStickman()
    stage.change(scene)
    picture.showAll()
  },
  fresh: (why) => (why === 'joining' ? undefined : firstStickman()),
  save: sceneToKeep,
  tour,
})

function sceneToKeep(): SavedScene | undefined {
  const { owner, nextStickmanId } = stage
  const { stickmen } = stage.scene
  if (stickmen.length === 0) return undefined // still waiting for the others
  const { speed } = playback
  return toSaved(
    owner === null ? stickmen : givenTo(owner, stickmen, opened),
    { speed, zoom: picture.zoom },
    nextStickmanId,
  )
}

for (const [id, key] of Object.entries(titles)) element(id).title = l10n.get(key)
speedPalette(element('speed-button'), l10n, playback)
zoomPalette(element('zoom-button'), l10n, picture)
templatePalette(element('template-button'), l10n, (name) => loadTemplate(name, stage, picture))
const removal = new Removal(element('minus-button'), picture, stage, l10n)
showFrames(element('timeline'), stage, playback, l10n)
poseByHand(canvas, stage, picture, playback, removal)
shareStage(stage, new PresencePalette(element('network-button')), {
  onScene: () => picture.showAll(),
  onAlone: firstStickman,
})

press('play-pause-button', () => playback.toggle())
press('addStickman-button', () => stage.stand(placeOnView(stage, picture)))
press('add-button', () => {
  playback.pause() // she poses it next
  addFrame(stage)
})
press('importJournal-button', async () => {
  await saveEntry(sceneToKeep()) // she may choose this very work
  const figures = await importFromJournal(stage, picture)
  if (figures !== null) notice(figures > 0 ? l10n.get('StickmanImported') : l10n.get('NoFigures'))
})
press('import-button', importFilm)
press('export-button', () => exportAnimation(stage, playback.speed, l10n))
askBeforeStop(element('stop-button'), l10n)

async function importFilm() {
  // What finds persons in pictures is fetched with the first film.
  const { posesFromFilm } = await import('./films/importfilm')
  const poses = await posesFromFilm(l10n)
  if (!poses) return
  const frames = broughtOnView(poses, poses[0]![at.hips]!, stage, picture)
  stage.add([{ id: stage.newId(), frames, current: 0, color: stage.color }])
  notice(l10n.get('VideoAnimationImported', { count: poses.length }))
}

/** Nobody begins with an empty canvas. */
function firstStickman() {
  const { left, top, right, bottom } = picture.visible
  if (stage.scene.stickmen.length === 0) stage.stand({ x: (left + right) / 2, y: (top + bottom) / 2 - 20 })
}
