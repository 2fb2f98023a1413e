import { speech } from 'vorla-web/kit/speech'
import type { LivingFace } from './livingface'
import { askRobot, noAnswer } from './robot/robot'
import type { Settings } from './settings'

/** The robot thinks this long before it answers. */
const thinking = 4000

interface How {
  /** False when it talks in its sleep. */
  movingLips?: boolean
}

/** The English voice, which also speaks for languages that have none, spells out each letter with a mark. */
const withoutMarks = (text: string) => text.normalize('NFD').replace(/(\p{Script=Latin})\p{M}+/gu, '$1')

/** Says a sentence, or what the robot answers to it. Each takes the place of the one before. */
export function talker(face: LivingFace, settings: Settings): (sentence: string, how?: How) => void {
  let answering = 0

  function speak(text: string, { movingLips = true }: How) {
    if (!speech.hasVoice(settings.speaklang)) settings.speaklang = 'en'
    const { speaklang: language, rate: speed, pitch } = settings
    const onStart = () => movingLips && face.talk()
    speech.speak(
      language === 'en' ? withoutMarks(text) : text,
      { language, speed, pitch, onStart },
      face.beStill,
    )
  }

  return (sentence, how = {}) => {
    clearTimeout(answering)
    speech.stop()
    if (settings.mode !== '2') return speak(sentence, how)
    void speech.loadConfig() // meanwhile the voice gets ready
    let reply = noAnswer
    void askRobot(sentence).then((answer) => (reply = answer))
    answering = window.setTimeout(() => speak(reply, how), thinking)
  }
}
