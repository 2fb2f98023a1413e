import { execFile } from 'node:child_process'
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { Resvg } from '@resvg/resvg-js'
import { rate } from '../words/voices'
import { strip } from './scene'

const run = promisify(execFile)

/** What is seen for three seconds, and said meanwhile. */
export interface Shot {
  scene: string
  voice: Float32Array
}

const seconds = 3
/** At the end of a shot the camera moves on to the next. */
const moving = 0.6
const beforeVoice = 0.5
const pixels = { width: 800, height: 450 }
const pace = 20
const font = {
  fontFiles: ['/usr/share/fonts/truetype/andika/Andika-Bold.ttf'],
  loadSystemFonts: false,
}

/** Writes an MP4 that every browser plays. All is one long picture: a camera that passes by costs few bytes. */
export async function writeFilm(file: string, shots: Shot[]): Promise<void> {
  const folder = await mkdtemp(join(tmpdir(), 'film-'))
  const [scenes, sound] = [join(folder, 'strip.png'), join(folder, 'voice.f32')]
  const side = shots.map(({ scene }) => scene)
  await writeFile(scenes, picture(side, pixels.height))
  await writeFile(sound, new Uint8Array(spoken(shots).buffer))

  const way = `clip((mod(t,${seconds})-${seconds - moving})/${moving},0,1)`
  const x = `min(floor(t/${seconds})+${way}*${way}*(3-2*${way}),${shots.length - 1})*${pixels.width}`
  const camera = `format=yuv420p,loop=-1:1,setpts=N/${pace}/TB,crop=${pixels.width}:${pixels.height}:'${x}':0`
  try {
    await run('ffmpeg', [
      ...['-v', 'error', '-y', '-r', String(pace), '-i', scenes],
      ...['-f', 'f32le', '-ar', String(rate), '-ac', '1', '-i', sound],
      ...['-vf', camera, '-t', String(shots.length * seconds)],
      ...['-c:v', 'libx264', '-preset', 'slow', '-bf', '0', '-crf', '36', '-g', '600'],
      ...['-c:a', 'aac', '-b:a', '24k', '-movflags', '+faststart', '-fflags', '+bitexact', file],
    ])
  } finally {
    await rm(folder, { recursive: true })
  }
}

/** Scenes side by side, so many pixels high. */
export const picture = (scenes: string[], high: number): Buffer =>
  new Resvg(strip(scenes), { fitTo: { mode: 'height', value: high }, font }).render().asPng()

function spoken(shots: Shot[]): Float32Array {
  const sound = new Float32Array(shots.length * seconds * rate)
  shots.forEach(({ voice }, number) => sound.set(voice, (number * seconds + beforeVoice) * rate))
  return sound
}
