import { emoji } from '../icons/emoji'
import { drawings } from './drawings'

/** With its middle there, turned clockwise from looking up. */
const placed = (drawing: string, x: number, y: number, size: number, turn = 0, from = 64) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / from}) translate(${-from / 2} ${-from / 2})">${drawing}</g>`
const toy = (name: string, x: number, y: number, size: number, turn = 0) =>
  placed(drawings[name]!, x, y, size, turn)
const thing = (name: string, x: number, y: number, size: number, turn = 0) =>
  placed(emoji(name).replace(/^[^]*?<svg[^>]*>|<\/svg>\s*$/g, ''), x, y, size, turn, 32)

const sign = (text: string, x: number, y: number) => {
  const width = 18 * text.length + 22
  return `<rect x="${x - width / 2}" y="${y - 19}" width="${width}" height="38" rx="12" fill="#ffe14d" stroke="#1c1f2b" stroke-width="3"/>
    <text x="${x}" y="${y + 11}" font-family="Andika" font-size="32" text-anchor="middle" fill="#1c1f2b">${text}</text>`
}

const colours = ['#ff5a4d', '#ffc21a', '#2fae5c', '#2f8fff', '#d65cff', '#ffffff']

/** Scattered round a place. */
const confetti = (x: number, y: number, nearest: number, farthest: number, count: number) =>
  Array.from({ length: count }, (_, index) => {
    const turn = index * 137.5
    const away = nearest + (farthest - nearest) * Math.sqrt((index + 0.5) / count)
    const [left, top] = [
      x + away * Math.cos((turn * Math.PI) / 180),
      y + away * Math.sin((turn * Math.PI) / 180),
    ]
    return `<rect x="-5" y="-3" width="10" height="6" rx="1.500" fill="${colours[index % colours.length]}"
      transform="translate(${left} ${top}) rotate(${turn * 3})"/>`
  }).join('')

const mat = (width: number, height: number) =>
  `<clipPath id="mat"><rect width="${width}" height="${height}" rx="28"/></clipPath>
  <g clip-path="url(#mat)"><rect width="${width}" height="${height}" fill="#a5e08c"/>
  ${Array.from({ length: Math.ceil(width / 80) * Math.ceil(height / 80) }, (_, tile) => {
    const [x, y] = [tile % Math.ceil(width / 80), Math.floor(tile / Math.ceil(width / 80))]
    return (x + y) % 2 ? `<rect x="${x * 80}" y="${y * 80}" width="80" height="80" fill="#98d87f"/>` : ''
  }).join('')}</g>`

const rainbow = (x: number, y: number, radius: number) =>
  ['#ff5a4d', '#ff9d2e', '#ffe14d', '#2fae5c', '#2f8fff', '#a25cff']
    .map((colour, band) => {
      const r = radius - band * 14
      return `<path d="M${x - r} ${y}a${r} ${r} 0 0 1 ${2 * r} 0" fill="none" stroke="${colour}" stroke-width="14.500"/>`
    })
    .join('')

interface Scene {
  width: number
  height: number
  drawing: string
}

/** By the names of their files. */
export const scenes: Record<string, Scene> = {
  home: {
    width: 800,
    height: 300,
    drawing:
      mat(800, 300) +
      toy('hq_blue', 70, 80, 110) +
      toy('hq_blue', 70, 220, 110) +
      toy('soldier_blue', 180, 70, 90, 90) +
      toy('tank_blue', 200, 215, 115, 90) +
      toy('trees', 330, 55, 90) +
      toy('water', 345, 245, 84) +
      confetti(405, 150, 0, 88, 44) +
      toy('tank_red', 545, 195, 115, -90) +
      toy('soldier_red', 560, 70, 90, -90) +
      toy('helo_red', 705, 130, 125, -90) +
      sign('2+3', 555, 250) +
      sign('7', 560, 110) +
      sign('9-4', 705, 195),
  },
  endgame_victory: {
    width: 480,
    height: 320,
    drawing:
      mat(480, 320) +
      confetti(240, 150, 110, 240, 90) +
      toy('tank_blue', 80, 235, 110, 35) +
      toy('soldier_blue', 400, 235, 100, -35) +
      toy('hq_blue', 75, 90, 90, -8) +
      toy('helo_blue', 405, 90, 110, -30) +
      thing('trophy', 240, 160, 210),
  },
  // The castle can be built again.
  endgame_defeat: {
    width: 480,
    height: 320,
    drawing:
      mat(480, 320) +
      rainbow(240, 215, 150) +
      toy('hq_blue', 52, 100, 84, -24) +
      toy('hq_blue', 428, 100, 84, 20) +
      toy('soldier_blue', 100, 245, 100, 50) +
      toy('tank_blue', 240, 240, 115) +
      toy('soldier_blue', 380, 245, 100, -50) +
      thing('adhesive-bandage', 252, 262, 44, 10) +
      thing('red-heart', 205, 165, 34, -12) +
      thing('red-heart', 275, 165, 34, 12),
  },
}
