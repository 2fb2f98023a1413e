import { getYeffColor } from 'vorla-web/activity/activity'
import { environment } from 'vorla-web/env'
import { startPage } from 'vorla-web/kit/start'
import { createL10n, languageOf } from 'vorla-web/l10n'
import { livingFace, type LivingFace } from './livingface'
import { settingPalettes } from './palettes'
import { fromSaved, newSettings, toSaved, type Mode, type SavedTalk } from './settings'
import { talker } from './talk'

/** When nobody talks to it for so long, it falls asleep. */
const tiring = 120_000
/** Presses that follow each other this fast are one: an excited hand, or a key that is held. */
const samePress = 500

const element = <E extends HTMLElement>(id: string) => document.getElementById(id) as E
const canvas = element<HTMLCanvasElement>('canvas')
const field = element<HTMLInputElement>('userText')
const history = element<HTMLSelectElement>('combo-box')
const chat = element('chat')
const modeButtons: Record<Mode, HTMLElement> = {
  '1': element('gamemode1-button'),
  '2': element('gamemode2-button'),
  '3': element('gamemode3-button'),
}
const titles = {
  'gamemode1-button': 'TypeSomethingToHear',
  'gamemode2-button': 'AskRobot',
  'gamemode3-button': 'VoiceChat',
  'language-button': 'Language',
  'speech-button': 'Speech',
  'face-button': 'Face',
  'combo-box': 'SavedTalk',
  speakText: 'speak',
}

const l10n = createL10n()
const settings = newSettings(languageOf(environment()).split('-')[0]!)
const sentences: string[] = []
let face!: LivingFace
let idling = 0
let lastPress = -samePress

getYeffColor((_, { fill }) => (face = livingFace(canvas, settings, fill)))
const talk = talker(face, settings)

const { user } = await startPage<SavedTalk | string[]>({
  l10n,
  restore(saved) {
    const found = fromSaved(saved, settings)
    Object.assign(settings, found.settings)
    found.sentences.forEach(remember)
  },
  save: () => toSaved(settings, sentences),
  tour: [
    { key: 'TutoExplain' },
    { element: '#gamemode1-button', position: 'bottom', key: 'TutoRead' },
    { element: '#language-button', position: 'bottom', key: 'TutoLanguage' },
    { element: '#speech-button', position: 'bottom', key: 'TutoSpeech' },
    { element: '#face-button', position: 'bottom', key: 'TutoFace' },
    { element: '#userText', position: 'bottom', key: 'TutoText' },
    { element: '#combo-box', position: 'bottom', key: 'TutoHistory' },
  ],
})

for (const [id, key] of Object.entries(titles)) element(id).title = l10n.get(key)
settingPalettes(settings, l10n, (changed) => {
  Object.assign(settings, changed)
  face.draw()
})
for (const [mode, button] of Object.entries(modeButtons) as [Mode, HTMLElement][]) {
  button.addEventListener('click', () => {
    showMode(mode)
    canvas.hidden = mode === '3'
  })
}

element('talk').addEventListener('submit', (event) => {
  event.preventDefault()
  const sentence = field.value
  const pressedAgain = event.timeStamp - lastPress < samePress && sentence === sentences.at(-1)
  lastPress = event.timeStamp
  if (pressedAgain) return
  if (!sentence) field.focus()
  if (settings.mode === '3') addBubble(sentence)
  stayAwake()
  say(sentence)
})
history.addEventListener('change', () => (field.value = history.value))
history.addEventListener('click', ({ target }) => {
  // The last sentence is chosen already: choosing it again is no change.
  if (target instanceof HTMLOptionElement) field.value = target.value
})

const follow = ({ clientX, clientY }: PointerEvent) => face.lookAt(clientX, clientY)
window.addEventListener('pointermove', follow)
window.addEventListener('pointerdown', follow)
field.addEventListener('input', () => {
  const { left, top } = field.getBoundingClientRect()
  face.lookAt(left + 20 * (field.selectionStart ?? 0), top)
})

showMode(settings.mode)
stayAwake()
say(l10n.get('TypeSomething', { name: user?.name ?? '' }))

function say(...[sentence, how]: Parameters<typeof talk>) {
  remember(sentence)
  talk(sentence, how)
}

function remember(sentence: string) {
  sentences.push(sentence)
  history.append(new Option(sentence, sentence, true, true))
}

function showMode(mode: Mode) {
  settings.mode = mode
  for (const [other, button] of Object.entries(modeButtons)) {
    button.classList.toggle('active', other === mode)
  }
  field.placeholder = modeButtons[mode].title
  chat.hidden = mode !== '3'
}

function addBubble(text: string) {
  const bubble = document.createElement('li')
  bubble.textContent = text
  element('chatbox').append(bubble)
  bubble.scrollIntoView()
}

function stayAwake() {
  face.wake()
  clearTimeout(idling)
  idling = window.setTimeout(() => {
    face.sleep()
    say(l10n.get('Sleepy'), { movingLips: false })
  }, tiring)
}
