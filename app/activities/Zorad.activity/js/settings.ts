import { isText, storedFields, storedItems } from 'vorla-web/kit/checks'

/** "1": Zorad says what the child types. "2": the robot answers it. "3": it also stands in a chat. */
export type Mode = '1' | '2' | '3'

export interface Settings {
  mode: Mode
  numeyes: number
  /** "1": round eyes. "2": glasses. */
  eyetype: '1' | '2'
  /** Words a minute: 10 to 310. */
  rate: number
  /** 0 to 100. */
  pitch: number
  /** Language code of the voice. */
  speaklang: string
}

export const newSettings = (speaklang: string): Settings => ({
  mode: '1',
  numeyes: 2,
  eyetype: '1',
  rate: 150,
  pitch: 50,
  speaklang,
})

/** What the journal keeps: the sentences spoken so far, and each setting as a text. */
export type SavedTalk = Record<keyof Settings, string> & { speakArray: string[] }

export function toSaved(settings: Settings, sentences: string[]): SavedTalk {
  const { mode, numeyes, eyetype, rate, pitch, speaklang } = settings
  return {
    speakArray: sentences,
    mode,
    numeyes: `${numeyes}`,
    eyetype,
    rate: `${rate}`,
    pitch: `${pitch}`,
    speaklang,
  }
}

/** What is missing or unusable stays as it is now. Old entries are a bare list of sentences. */
export function fromSaved(saved: unknown, now: Settings): { settings: Settings; sentences: string[] } {
  const { speakArray, ...found } = Array.isArray(saved)
    ? { speakArray: storedItems(saved, (item) => (typeof item === 'string' ? item : null)) }
    : storedFields(saved)
  const sentences = Array.isArray(speakArray) ? speakArray.filter((item) => typeof item === 'string') : []
  return {
    sentences: [...new Set(sentences)].sort(),
    settings: {
      mode: oneOf(['1', '2', '3'], found['mode'], now.mode),
      numeyes: Math.round(between(1, 5, found['numeyes'], now.numeyes)),
      eyetype: oneOf(['1', '2'], found['eyetype'], now.eyetype),
      rate: between(10, 310, found['rate'], now.rate),
      pitch: between(0, 100, found['pitch'], now.pitch),
      speaklang: isText(found['speaklang'], 20) && found['speaklang'] ? found['speaklang'] : now.speaklang,
    },
  }
}

const oneOf = <Value extends string>(values: Value[], found: unknown, otherwise: Value): Value =>
  values.find((value) => value === String(found)) ?? otherwise

function between(least: number, most: number, found: unknown, otherwise: number): number {
  const number = Number(found)
  return found && number >= least && number <= most ? number : otherwise
}
