import { AmbientLight, DirectionalLight, OrthographicCamera, Scene } from 'three'
import type { Stage } from 'vorla-web/kit/stage'
import { drawPlanet, drawSun, type Ring } from './bodies'
import type { PlanetName } from './planets'

interface Place {
  name: PlanetName
  radius: number
  x: number
  ring?: Ring
}

/** How far one sees from left to right; the middle is 0. */
const width = 0.5 / 0.0026
const sun = { radius: 45, x: -123 }

/** In their order and their rank of size. True to scale, all but the sun would be dots. */
const places: Place[] = [
  { name: 'Mercury', radius: 0.5, x: -71 },
  { name: 'Venus', radius: 2, x: -56 },
  { name: 'Earth', radius: 2, x: -41 },
  { name: 'Mars', radius: 1, x: -26 },
  { name: 'Jupiter', radius: 10, x: -9 },
  { name: 'Saturn', radius: 10, x: 27, ring: { inner: 12, outer: 23 } },
  { name: 'Uranus', radius: 5, x: 62, ring: { inner: 9, outer: 10 } },
  { name: 'Neptune', radius: 5, x: 82 },
]

/** Where each planet is to be seen, as parts of the picture's width. */
export const spots = places.map(({ name, radius, x }) => ({
  name,
  middle: x / width + 0.5,
  size: (2 * radius) / width,
}))

/** The sun, and the planets in a row. */
export function openRow(stage: Stage): void {
  const camera = new OrthographicCamera(-width / 2, width / 2, 1, -1, -500, 2000)
  // It comes from the sun; a little also from here, or half of each planet would be lost in the dark.
  const light = new DirectionalLight('white', Math.PI)
  light.position.set(-3, 1, 3)
  const scene = new Scene().add(light, new AmbientLight('white', 0.4 * Math.PI))
  const star = drawSun(sun.radius)
  star.position.x = sun.x
  scene.add(star)
  for (const { name, radius, x, ring } of places) {
    const { whole } = drawPlanet(name, radius, ring)
    whole.position.x = x
    scene.add(whole)
  }
  stage.show({
    scene,
    camera,
    fit(across, high) {
      camera.top = (width / 2) * (high / across)
      camera.bottom = -camera.top
      camera.updateProjectionMatrix()
    },
  })
}
