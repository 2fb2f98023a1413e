import { expect, it } from 'vitest'
import { packed, unpacked, type Content } from './messages'

const png = 'data:image/png;base64,iVBORw0KGgo='
const box = { left: -5, top: 0, width: 90, height: 90 }
const color = { fill: 'rgb(255, 43, 52)', stroke: '#005FE4' }
const line = {
  lineWidth: 5,
  lineCap: 'round',
  strokeStyle: '#fff',
  from: { x: 0, y: 1 },
  to: { x: 2.5, y: 3 },
}
const letters = {
  font: '25px Comic Sans MS',
  fillStyle: 'rgb(0,0,0)',
  textAlign: 'start',
  text: '<b>',
  left: 1,
  top: 2,
}

const known = [
  { action: 'path', data: line },
  { action: 'text', data: letters },
  { action: 'drawImage', data: { src: png, ...box } },
  { action: 'drawStamp', data: { stampBase: 'stamps/heart-{platform}.svg', color, ...box } },
  { action: 'toDataURL', data: { width: 800, height: 600, src: png } },
  { action: 'clearCanvas' },
  { action: 'entranceToDataURLRequest ada' },
] as Content[]

it.each(known)('$action arrives as it was sent', (content) => {
  expect(unpacked(JSON.parse(JSON.stringify(packed(content))))).toEqual(content)
})

it.each([
  null,
  'clearCanvas',
  { action: 'toString' },
  { action: 'path' },
  { action: 'path', data: { ...line, to: { x: 'far', y: 0 } } },
  { action: 'path', data: { ...line, lineWidth: 1e9 } },
  { action: 'path', data: { ...line, strokeStyle: 'url(#x)' } },
  { action: 'text', data: { ...letters, font: '25px url(http://example.org)' } },
  { action: 'drawImage', data: { src: 'http://example.org/a.png', ...box } },
  { action: 'drawImage', data: { src: 'data:image/svg+xml;base64,PHN2Zz4=', ...box } },
  { action: 'drawStamp', data: { stampBase: '../../index.html', color, ...box } },
  { action: 'toDataURL', data: { width: 800, height: 600, src: 'no compressed text' } },
])('drops %j', (content) => {
  expect(unpacked(content)).toBeNull()
})
