import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'

const clipart = '/usr/share/openclipart/svg/recreation/music'

/** The drawings, with those of their colours that are painted over: bright ones first, then shadows. */
const drawings = {
  drums: { file: 'drums_jarno_vasamaa_', paint: ['#4141ff'], shade: ['#00007a', '#000087'], turn: 0 },
  folk: { file: 'guitar_ganson', paint: ['#c2c200'], shade: ['#804000'], turn: 0 },
  concert: {
    file: 'guitar_jarno_vasamaa1',
    paint: ['#f6c065', '#edb62d', '#e5a146'],
    shade: ['#c18241'],
    turn: 40,
  },
  electric: { file: 'guitar_jarno_vasamaa2', paint: ['#5a5a5a', '#585959'], shade: ['#1c1a1a'], turn: 40 },
  bass: { file: 'bass_guitar_a.j._ashton_', paint: ['#59d2e7', '#9edef3', '#69cbeb'], shade: [], turn: -40 },
  rock: { file: 'electric_guitar_andrea__01r', paint: ['#000000'], shade: [], turn: -40 },
}

interface Instrument {
  drawing: keyof typeof drawings
  paint: string
  shade?: string
  ground: string
  mirrored?: boolean
}

const drums = (paint: string, shade: string, ground: string, mirrored = false): Instrument => ({
  drawing: 'drums',
  paint,
  shade,
  ground,
  mirrored,
})

/** By the names of their files. Colour and ground together tell them apart. */
export const instruments: Record<string, Instrument> = {
  drumkit1_b: drums('#ff3b30', '#7a0000', '#ffffff'),
  drumkit2_b: drums('#3d6bff', '#00107a', '#ffe14d', true),
  drumkit3_b: drums('#35d04a', '#00520f', '#ffc2dd'),
  drumkit4_b: drums('#ffd21f', '#a35c00', '#2b4a9b', true),
  drumkit5_b: drums('#b04dff', '#3c0070', '#c9f5c0'),
  drumkit6_b: drums('#ffffff', '#8a93a0', '#d5302b', true),
  drumkit7_b: drums('#ff8a1f', '#8a3200', '#9be3f5'),
  drumkit8_b: drums('#555555', '#050505', '#ffffff', true),
  drumkit9_b: drums('#ff6ec2', '#8f0055', '#5b2b82'),
  drumkit10_b: drums('#22d6d0', '#005a60', '#ff9a4d', true),
  drumkit11_b: drums('#a8683a', '#4a2408', '#e9dcc0'),
  drumkit12_b: drums('#c8f03c', '#557a00', '#1e6b3a', true),
  guitar1_2: { drawing: 'concert', paint: '#f6c065', ground: '#ffffff' },
  guitar2_2: { drawing: 'electric', paint: '#e3262e', shade: '#7a0006', ground: '#ffffff' },
  guitar3_2: { drawing: 'folk', paint: '#ffd21f', ground: '#bfe6ff' },
  guitar4_2: { drawing: 'bass', paint: '#59d2e7', ground: '#ffffff' },
  guitar5_2: { drawing: 'rock', paint: '#000000', ground: '#ffd84d' },
  guitar6_2: { drawing: 'concert', paint: '#4d7dff', shade: '#183a9c', ground: '#ffdfc2', mirrored: true },
  guitar7_2: { drawing: 'electric', paint: '#28b84a', shade: '#0a5a1c', ground: '#f6c9ff', mirrored: true },
  guitar8_2: { drawing: 'folk', paint: '#ff5a4d', shade: '#7a1010', ground: '#fff3b0', mirrored: true },
  guitar9_2: { drawing: 'bass', paint: '#ff3bbd', ground: '#c5f7d0', mirrored: true },
  guitar10_2: { drawing: 'rock', paint: '#8f2bd6', ground: '#b9f0f2', mirrored: true },
  guitar11_2: { drawing: 'folk', paint: '#45c95c', shade: '#14551f', ground: '#ffffff' },
  guitar12_2: { drawing: 'electric', paint: '#ffb81f', shade: '#a35a00', ground: '#27407a' },
}

const side = 288

export function picture({ drawing, paint, shade, ground, mirrored }: Instrument): Buffer {
  const { file, turn, ...colours } = drawings[drawing]
  let source = readFileSync(join(clipart, `${file}.svg`), 'utf8')
  for (const colour of colours.paint) source = source.replace(new RegExp(colour, 'gi'), paint)
  if (shade) for (const colour of colours.shade) source = source.replace(new RegExp(colour, 'gi'), shade)

  const drawn = new Resvg(source, { fitTo: { mode: 'height', value: 1200 } })
  drawn.cropByBBox(drawn.innerBBox()!)
  const { width, height, png } = withSize(drawn)
  const [sine, cosine] = [Math.sin, Math.cos].map((of) => Math.abs(of((turn * Math.PI) / 180))) as [
    number,
    number,
  ]
  const scale = (side - 16) / Math.max(width * cosine + height * sine, width * sine + height * cosine)
  const card = `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}">
    <rect width="100%" height="100%" fill="${ground}"/>
    <g transform="translate(${side / 2} ${side / 2}) scale(${mirrored ? -scale : scale} ${scale}) rotate(${turn})">
      <image href="data:image/png;base64,${png.toString('base64')}" x="${-width / 2}" y="${-height / 2}"
        width="${width}" height="${height}"/>
    </g></svg>`
  return execFileSync(
    'ffmpeg',
    ['-v', 'error', '-i', '-', '-c:v', 'libwebp', '-quality', '82', '-f', 'webp', '-'],
    { input: new Resvg(card).render().asPng() },
  )
}

function withSize(drawn: Resvg) {
  const image = drawn.render()
  return { width: image.width, height: image.height, png: image.asPng() }
}
