import { dialog, type Dialog } from 'vorla-web/dialog'
import type { Medium } from 'vorla-web/kit/media'

const element = <E extends HTMLElement>(id: string) => document.getElementById(id) as E

const panel = element('loading')
const timerStart = element('timer-start')
const timerEnd = element('timer-end')
const progress = element<HTMLProgressElement>('loading-progress')
export const stopPicture = element<HTMLButtonElement>('loading-stop')
export const view = element<HTMLVideoElement>('vidDisplay')

let shown: Dialog | null = null

/** The panel over the page while something is taken. */
export function openPanel(medium: Medium): void {
  panel.hidden = false
  panel.dataset.medium = medium
  stopPicture.disabled = false
  timerStart.textContent = timerEnd.textContent = ''
  progress.value = 0
  shown = dialog({ content: panel, width: '90%', background: '#ccc', closeButton: false })
}

export const closePanel = (): void => shown?.close()

export function showTime({ time, maxTime }: { time: number; maxTime: number }): void {
  progress.max = maxTime
  progress.value = time
  timerStart.textContent = `${time}s`
  timerEnd.textContent = `${maxTime}s`
}
