import { getYeffColor } from 'vorla-web/activity/activity'
import { defaultPair } from 'vorla-web/colors'
import { frameLoop } from 'vorla-web/kit/frames'
import { startPage } from 'vorla-web/kit/start'
import { createL10n } from 'vorla-web/l10n'
import { fromSaved, toSaved, type SavedTimer } from './savedtimer'
import {
  at,
  clockText,
  lengthen,
  newTimer,
  next,
  playOrPause,
  replay,
  timeLeft,
  type Period,
  type Timer,
} from './timer'

const part = (selector: string) => document.querySelector<HTMLElement>(selector)!
const controls = [...document.querySelectorAll<HTMLElement>('.control')].map((element) => ({
  period: element.dataset['period'] as Period,
  minutes: element.querySelector('output')!,
  plus: element.querySelector<HTMLButtonElement>('.plus')!,
  minus: element.querySelector<HTMLButtonElement>('.minus')!,
}))
const l10n = createL10n()
const loop = frameLoop(showTime)

let timer = newTimer()
let colours = defaultPair
getYeffColor((_, pair) => (colours = pair))

function change(changed: Timer) {
  timer = changed
  const running = timer.startedAt !== null
  part('#container').classList.toggle('running', running)
  part('#play-button').classList.toggle('play', !running)
  part('#play-button').classList.toggle('pause', running)
  for (const { period, minutes, plus, minus } of controls) {
    minutes.textContent = String(timer.minutes[period])
    plus.disabled = running
    minus.disabled = running || timer.minutes[period] === 1
  }
  if (running) loop.start()
  else loop.stop()
  showTime()
}

function showTime() {
  const now = performance.now()
  timer = at(timer, now)
  const { period, minutes } = timer
  const left = timeLeft(timer, now)
  const container = part('#container')
  container.dataset['colour'] = left > 0 ? period : next(period)
  container.style.setProperty('--left', String(left / minutes[period] / 60_000))
  write('#status', l10n.get(period))
  write('#time', clockText(left))
  part('#time').classList.toggle('hours', left >= 3_600_000)
}

function write(selector: string, text: string) {
  const place = part(selector)
  if (place.textContent !== text) place.textContent = text
}

await startPage<SavedTimer>({
  l10n,
  form: 'raw',
  restore: (saved) => change(fromSaved(saved)),
  fresh: () => change(newTimer()),
  save: () => toSaved(timer, performance.now(), colours),
})

for (const id of ['play-button', 'middle-circle'])
  part(`#${id}`).addEventListener('click', () => change(playOrPause(timer, performance.now())))
part('#replay-button').addEventListener('click', () => change(replay(timer)))
for (const { period, plus, minus } of controls) {
  plus.addEventListener('click', () => change(lengthen(timer, period, 1)))
  minus.addEventListener('click', () => change(lengthen(timer, period, -1)))
}
