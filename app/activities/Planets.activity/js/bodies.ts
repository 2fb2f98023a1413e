import {
  DoubleSide,
  Group,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  MeshLambertMaterial,
  MeshPhongMaterial,
  RingGeometry,
  SphereGeometry,
  SRGBColorSpace,
  TextureLoader,
  type Texture,
} from 'three'
import type { PlanetName } from './planets'

export interface Ring {
  inner: number
  outer: number
}

/** A planet with all that belongs to it. The ball inside turns, its ring stands. */
export interface Body {
  whole: Group
  ball: Mesh
}

/** How far Saturn leans: so we see its ring from above. */
const lean = MathUtils.degToRad(27)

const loader = new TextureLoader().setPath('images/')
function photograph(file: string): Texture {
  const map = loader.load(file)
  map.colorSpace = SRGBColorSpace
  map.anisotropy = 4
  return map
}

/** The middle of its map looks at us. */
const sphere = (radius: number) => new SphereGeometry(radius, 64, 48).rotateY(-Math.PI / 2)

/** The sun shines by itself. */
export const drawSun = (radius: number): Mesh =>
  new Mesh(sphere(radius), new MeshBasicMaterial({ map: photograph('sunmap.jpg') }))

export function drawPlanet(name: PlanetName, radius: number, ring?: Ring): Body {
  const ball = new Mesh(sphere(radius), ground(name))
  const whole = new Group().add(ball)
  if (name === 'Earth') ball.add(new Mesh(sphere(radius * 1.015), clouds()))
  if (name === 'Saturn') whole.rotation.x = lean
  if (ring) whole.add(drawRing(name, ring))
  return { whole, ball }
}

function ground(name: PlanetName) {
  const map = photograph(`${name.toLowerCase()}map.jpg`)
  const material = new MeshPhongMaterial({ map, shininess: 5 })
  if (name === 'Earth') {
    const [bumpMap, specularMap] = [loader.load('earthbump.jpg'), loader.load('earthspec.jpg')]
    material.setValues({ bumpMap, bumpScale: 2, specularMap, specular: '#18222C', shininess: 30 })
  }
  // Where it is bright, these two are high, as far as anybody can see from here.
  if (name === 'Mercury' || name === 'Mars') material.setValues({ bumpMap: map, bumpScale: 1 })
  return material
}

const clouds = () =>
  new MeshLambertMaterial({
    alphaMap: loader.load('earthcloudmap.jpg'),
    transparent: true,
    opacity: 0.85,
    depthWrite: false,
  })

function drawRing(name: PlanetName, { inner, outer }: Ring): Mesh {
  const shape = new RingGeometry(inner, outer, 128)
  const look = { side: DoubleSide, transparent: true }
  if (name !== 'Saturn') {
    // Uranus lies on its side: its thin ring stands upright around it.
    return new Mesh(shape, new MeshBasicMaterial({ ...look, color: '#B9D3DB', opacity: 0.35 }))
  }
  // The picture is a strip from the inner edge to the outer one.
  const position = shape.getAttribute('position')
  const uv = shape.getAttribute('uv')
  for (let corner = 0; corner < position.count; corner++) {
    const distance = Math.hypot(position.getX(corner), position.getY(corner))
    uv.setXY(corner, (distance - inner) / (outer - inner), 0.5)
  }
  const map = photograph('saturnringcolor.png')
  const ring = new Mesh(shape, new MeshBasicMaterial({ ...look, map }))
  ring.rotation.x = -Math.PI / 2
  return ring
}
