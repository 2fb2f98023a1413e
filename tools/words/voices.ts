import { execFile } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import type { Language } from './tables'

const run = promisify(execFile)

/** Whose words are spoken: also those of activities that have other languages. */
export type Voice = Language | 'pt-br'

/** What a voice would say wrong, written the way it says it right. Capitals are the names of letters. */
const spelling: Record<Voice, Record<string, string>> = {
  en: {},
  fr: {
    donut: 'doneutte',
    hamburger: 'hambourgueur',
    jean: 'djine',
    kiwi: 'ki oui',
    nounours: 'nounource',
    pizza: 'pidza',
    'sac à dos': 'sac à deau',
    'tee-shirt': 'ticheurte',
  },
  es: { Y: 'i griega' },
  'pt-br': {},
}

const loudness = 0.14
const peak = 0.9
/** Samples kept before the first and after the last sound. */
const margin = 480

/** MP3s of spoken texts. */
export async function recordings(texts: string[], language: Voice): Promise<Buffer[]> {
  const finished: Buffer[] = []
  for (const voice of await spoken(texts, language)) {
    finished.push(await sox([...raw, '-', '-t', 'mp3', '-C', '56', '-', 'pad', '0.03', '0.08'], voice))
  }
  return finished
}

/** Texts as samples, without silence around them and all equally loud. */
export async function spoken(texts: string[], language: Voice): Promise<Float32Array[]> {
  const folder = await mkdtemp(join(tmpdir(), 'words-'))
  try {
    const files = texts.map((_, number) => join(folder, `${number}.wav`))
    await speak(
      texts.map((text) => spelling[language][text] ?? text),
      language,
      files,
    )
    const voices: Float32Array[] = []
    for (const file of files) voices.push(evened(trimmed(await samplesOf(file))))
    return voices
  } finally {
    await rm(folder, { recursive: true })
  }
}

/** Speaks texts into WAV files. The voices are those that a speech recogniser understood best. */
async function speak(texts: string[], language: Voice, files: string[]) {
  if (language === 'en') {
    const sayings = texts.map(
      (text, number) => `(utt.save.wave (utt.synth (Utterance Text "${text}")) "${files[number]}" 'riff)`,
    )
    const letterA = `(lex.add.entry '("a" nil (((ey) 1))))`
    const slowly = `(set! hts_engine_params (cons '("-r" 0.8) hts_engine_params))`
    await run('festival', ['-b', '(voice_cmu_us_slt_arctic_hts)', slowly, letterA, ...sayings])
  } else {
    for (const [number, text] of texts.entries()) {
      await run('espeak-ng', ['-v', `${language}+f2`, '-s', '130', '-w', files[number]!, text])
    }
  }
}

/** Of a file, or of a WAV that is in none. */
export async function samplesOf(sound: string | Buffer): Promise<Float32Array> {
  const made =
    typeof sound === 'string' ? sox([sound, ...raw, '-']) : sox(['-t', 'wav', '-', ...raw, '-'], sound)
  return new Float32Array(new Uint8Array(await made).buffer)
}

/** As loud as all others. */
export function evened(sound: Float32Array): Float32Array {
  const gain = Math.min(loudness / rootMeanSquare(sound), peak / highest(sound))
  return sound.map((sample) => sample * gain)
}

/** Cuts the silence at both ends, but not the breath of a last "t", which is hardly louder. */
function trimmed(sound: Float32Array): Float32Array {
  const audible = highest(sound) * 0.004
  const heard = (sample: number) => Math.abs(sample) > audible
  return sound.subarray(Math.max(0, sound.findIndex(heard) - margin), sound.findLastIndex(heard) + margin)
}

const highest = (sound: Float32Array) => sound.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0)

export const rate = 24_000
const raw = ['-t', 'f32', '-r', String(rate), '-c', '1']

const rootMeanSquare = (sound: Float32Array) =>
  Math.sqrt(sound.reduce((sum, sample) => sum + sample ** 2, 0) / sound.length)

async function sox(options: string[], input?: Float32Array | Buffer): Promise<Buffer> {
  const converting = run('sox', ['-D', ...options], { encoding: 'buffer', maxBuffer: 1e8 })
  converting.child.stdin!.end(input && Buffer.from(input.buffer, input.byteOffset, input.byteLength))
  return (await converting).stdout
}
