import { DirectionalLight, Group, MathUtils, PerspectiveCamera, Scene } from 'three'
import { TrackballControls } from 'three/addons/controls/TrackballControls.js'
import { frameLoop } from 'vorla-web/kit/frames'
import { followKeys } from 'vorla-web/kit/keys'
import type { Stage } from 'vorla-web/kit/stage'
import { drawPlanet, type Ring } from './bodies'
import type { PlanetName } from './planets'

const radius = 2
const rings: Partial<Record<PlanetName, Ring>> = {
  Saturn: { inner: 2.5, outer: 5 },
  Uranus: { inner: 3.8, outer: 4 },
}
/** Radians in a millisecond: once round in a minute. */
const pace = MathUtils.degToRad(6) / 1000
const paceOfKeys = MathUtils.degToRad(90) / 1000
const turns = [
  ['left', 'ball', 'y', -1],
  ['right', 'ball', 'y', 1],
  ['up', 'whole', 'x', -1],
  ['down', 'whole', 'x', 1],
] as const
/** From top to bottom, in degrees. */
const opening = 75

export interface Globe {
  turning: boolean
  close(): void
}

/** One planet to turn by hand and to look at from near and far. */
export function openGlobe(stage: Stage, name: PlanetName, turning: boolean): Globe {
  const { whole, ball } = drawPlanet(name, radius, rings[name])
  const reach = rings[name]?.outer ?? radius
  const camera = new PerspectiveCamera(opening, 1, 0.1, 1000)
  camera.position.z = 1
  let seat = 1

  // Wherever the child goes around the planet, she has the light behind her.
  const light = new DirectionalLight('white', Math.PI)
  light.position.set(1, 1, 5)
  const behind = new Group().add(light)
  const scene = new Scene().add(whole, behind)

  const hand = new TrackballControls(camera, stage.canvas)
  Object.assign(hand, { noPan: true, rotateSpeed: 2, keys: [] })
  // Or Chromium takes a swift stroke for a throw, and the next tap on a button only ends that.
  const held = (event: Event) => event.preventDefault()
  stage.canvas.addEventListener('touchmove', held, { passive: false })
  let changed = false
  hand.addEventListener('change', () => (changed = true))
  const keys = followKeys({ ArrowLeft: 'left', ArrowRight: 'right', ArrowUp: 'up', ArrowDown: 'down' })

  stage.show({
    scene,
    camera,
    fit(width, height) {
      camera.aspect = width / height
      camera.updateProjectionMatrix()
      const last = seat
      seat = seatFor(reach, camera.aspect)
      Object.assign(hand, { minDistance: radius * 1.6, maxDistance: seat * 3 })
      camera.position.multiplyScalar(seat / last)
      hand.handleResize()
    },
  })

  const loop = frameLoop((passed) => {
    if (globe.turning) ball.rotation.y += pace * passed
    for (const [key, part, axis, way] of turns) {
      if (!keys.held(key)) continue
      const thing = part === 'ball' ? ball : whole
      thing.rotation[axis] += way * paceOfKeys * passed
      changed = true
    }
    hand.update()
    behind.quaternion.copy(camera.quaternion)
    if (changed || globe.turning) stage.drawNow()
    changed = false
  })
  loop.start()

  const globe: Globe = {
    turning,
    close() {
      loop.stop()
      keys.stop()
      hand.dispose()
      stage.canvas.removeEventListener('touchmove', held)
      stage.show(null)
    },
  }
  return globe
}

/** Far enough away to see all of it, in a narrow window too. */
function seatFor(reach: number, aspect: number): number {
  const half = Math.atan(Math.tan(MathUtils.degToRad(opening / 2)) * Math.min(aspect, 1))
  return Math.max(5, (reach / Math.sin(half)) * 1.04)
}
