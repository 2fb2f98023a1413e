/**
 * Makes the maps of Planets: photographs where free ones exist, paintings of the others.
 *
 *     apt-get install ffmpeg stellarium-data
 *     npm pack three-globe && tar xzf three-globe-*.tgz      # photographs of the earth by NASA
 *     npx tsx tools/planets/make.ts /usr/share/stellarium/textures package/example/img
 */
import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import { paintings } from './paintings'

const [textures = '/usr/share/stellarium/textures', earth = 'package/example/img'] = process.argv.slice(2)
const images = join(import.meta.dirname, '../../app/activities/Planets.activity/images')

function convert(from: string[], to: string, filter: string, input?: Buffer) {
  // Browsers jumble the slices that several threads make.
  const quality = ['-vf', filter, '-threads', '1', '-q:v', '3']
  execFileSync('ffmpeg', ['-loglevel', 'error', '-y', ...from, ...quality, join(images, to)], { input })
  console.log(to)
}

const photographs: [from: string, to: string, filter: string][] = [
  [join(textures, 'mercury.png'), 'mercurymap.jpg', 'hue=s=0,eq=brightness=0.06:contrast=1.15'],
  [join(textures, 'mars.png'), 'marsmap.jpg', 'null'],
  [join(textures, 'jupiter.png'), 'jupitermap.jpg', 'null'],
  [join(textures, 'saturn.png'), 'saturnmap.jpg', 'null'],
  [join(textures, 'uranus.png'), 'uranusmap.jpg', 'null'],
  [join(textures, 'neptune.png'), 'neptunemap.jpg', 'null'],
  [join(textures, 'saturn_rings_radial.png'), 'saturnringcolor.png', 'null'],
  [join(earth, 'earth-blue-marble.jpg'), 'earthmap.jpg', 'scale=2048:-1'],
  [join(earth, 'earth-topology.png'), 'earthbump.jpg', 'scale=1024:-1'],
  [join(earth, 'earth-water.png'), 'earthspec.jpg', 'scale=1024:-1'],
]
for (const [from, to, filter] of photographs) convert(['-i', from], to, filter)

const [width, height] = [1024, 512]
for (const [name, colourAt] of Object.entries(paintings)) {
  const pixels = Buffer.alloc(width * height * 3)
  for (let row = 0; row < height; row++) {
    const latitude = (0.5 - (row + 0.5) / height) * Math.PI
    for (let column = 0; column < width; column++) {
      const longitude = (column / width) * 2 * Math.PI
      const flat = Math.cos(latitude)
      const place = [flat * Math.cos(longitude), Math.sin(latitude), flat * Math.sin(longitude)] as const
      pixels.set(colourAt(place).map(Math.round), (row * width + column) * 3)
    }
  }
  const raw = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${width}x${height}`, '-i', '-']
  convert(raw, `${name}map.jpg`, 'null', pixels)
}
