import { getYeffColor } from 'vorla-web/activity/activity'
import { speech } from 'vorla-web/kit/speech'
import { startPage } from 'vorla-web/kit/start'
import { createL10n, languageOf } from 'vorla-web/l10n'
import { environment } from 'vorla-web/env'
import { livingFace, type LivingFace } from './livingface'
import { settingPalettes } from './palettes'
import { askRobot, noAnswer } from './robot/robot'
import { fromSaved, newSettings, toSaved, type Mode, type SavedTalk } from './settings'

/** The robot thinks this long before it answers, and Zorad falls asleep when nobody talks to it. */
const thinking = 4000
const tiring = 120_000

const element = <E extends HTMLElement>(id: string) => document.getElementById(id) as E
const canvas = element<HTMLCanvasElement>('canvas')
const field = element<HTMLInputElement>('userText')
const saved = element<HTMLSelectElement>('combo-box')
const chat = element('chat')
const modeButtons: Record<Mode, HTMLElement> = {
  '1': element('gamemode1-button'),
  '2': element('gamemode2-button'),
  '3': element('gamemode3-button'),
}

const l10n = createL10n()
const settings = newSettings(languageOf(environment()).split('-')[0]!)
const sentences: string[] = []
let face!: LivingFace
let answering = 0
let idling = 0

getYeffColor((_, { fill }) => (face = livingFace(canvas, settings, fill)))

const { user } = await startPage<SavedTalk | string[]>({
  l10n,
  restore(entry) {
    const found = fromSaved(entry, settings)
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

const titles = {
  'gamemode1-button': 'TypeSomethingToHear',
  'gamemode2-button': 'AskRobot',
  'gamemode3-button': 'VoiceChat',
  'language-button': 'Language',
  'speech-button': 'Speech',
  'face-button': 'Face',
  speakText: 'speak',
  'combo-box': 'SavedTalk',
}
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
  stayAwake()
  if (!field.value) field.focus()
  if (settings.mode === '3') addBubble(field.value)
  say(field.value)
})

saved.addEventListener('pointerdown', () => (saved.selectedIndex = -1)) // so that the last one can be chosen too
saved.addEventListener('change', () => (field.value = saved.value))

window.addEventListener('pointermove', ({ clientX, clientY }) => face.lookAt(clientX, clientY))
window.addEventListener('pointerdown', ({ clientX, clientY }) => face.lookAt(clientX, clientY))
field.addEventListener('input', () => {
  const { left, top } = field.getBoundingClientRect()
  face.lookAt(left + 20 * (field.selectionStart ?? 0), top)
})

showMode(settings.mode)
stayAwake()
say(l10n.get('TypeSomething', { name: user?.name ?? '' }))

function showMode(mode: Mode) {
  settings.mode = mode
  for (const [other, button] of Object.entries(modeButtons)) {
    button.classList.toggle('active', other === mode)
  }
  field.placeholder = modeButtons[mode].title
  chat.hidden = mode !== '3'
}

/** Says a sentence, or has the robot answer it. It takes the place of the one before. */
function say(sentence: string, { movingLips = true } = {}) {
  remember(sentence)
  clearTimeout(answering)
  speech.stop()
  if (settings.mode !== '2') return speak(sentence, movingLips)
  let reply = noAnswer
  void askRobot(sentence).then((answer) => (reply = answer))
  answering = window.setTimeout(() => speak(reply, movingLips), thinking)
}

function speak(text: string, movingLips: boolean) {
  if (!speech.hasVoice(settings.speaklang)) settings.speaklang = 'en'
  const { speaklang: language, rate: speed, pitch } = settings
  const onStart = () => movingLips && face.talk()
  speech.speak(text, { language, speed, pitch, onStart }, face.beStill)
}

function remember(sentence: string) {
  sentences.push(sentence)
  saved.append(new Option(sentence, sentence, true, true))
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
