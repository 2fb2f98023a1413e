import { environment } from 'vorla-web/env'
import stop from 'vorla-web/graphics/icons/actions/activity-stop.svg'
import hourglass from 'vorla-web/graphics/icons/race/hourglass.svg'
import { dataUrlOf } from 'vorla-web/kit/files'
import { exportToJournal } from 'vorla-web/kit/journal'
import { mayGo } from 'vorla-web/kit/maygo'
import type { L10n } from 'vorla-web/l10n'
import { notice, showProgress } from 'vorla-web/notice'
import { film } from './film'
import { frameTime } from './playback'
import type { Stage } from './stage'

let running = false

/** Films the whole animation, and puts the film into the journal; one that has no room there is downloaded. */
export async function exportAnimation({ scene }: Stage, speed: number, l10n: L10n): Promise<void> {
  if (running || scene.stickmen.length === 0) return
  running = true
  const progress = showProgress(l10n.get('Export'))
  try {
    const animations = scene.stickmen.map(({ frames }) => frames)
    const made = await film(animations, frameTime(speed), progress.show)
    const stored = await exportToJournal({
      text: await dataUrlOf(made),
      mimetype: made.type,
      title: l10n.get('VideoBy', { name: environment().user?.name || 'User' }),
      done: l10n.get('AnimationSavedToJournal'),
    })
    if (!stored) download(made)
  } catch (error) {
    console.error('The animation can’t be filmed:', error)
    notice(l10n.get('ExportFailed'))
  } finally {
    progress.close()
    running = false
  }
}

/** A film takes up to a minute: who stops meanwhile chooses whether she wants it. */
export function askBeforeStop(stopButton: HTMLElement, l10n: L10n): void {
  let mayStop = false
  window.addEventListener('activityStop', async (event) => {
    if (!running || mayStop) return
    event.preventDefault()
    mayStop = await mayGo(l10n.get('WaitForFilm'), {
      keep: { text: l10n.get('Wait'), icon: hourglass },
      remove: { text: l10n.get('StopWithoutFilm'), icon: stop },
    })
    if (mayStop) stopButton.click()
  })
}

function download(film: Blob) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(film)
  link.download = 'stickman-animation.webm'
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
