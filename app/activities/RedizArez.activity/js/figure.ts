import {
  AmbientLight,
  Box3,
  Color,
  DirectionalLight,
  DoubleSide,
  Mesh,
  MeshStandardMaterial,
  PerspectiveCamera,
  Raycaster,
  Scene,
  Vector2,
  Vector3,
  type Material,
  type Object3D,
} from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js'
import { environment } from 'vorla-web/env'
import { followKeys } from 'vorla-web/kit/keys'
import { followPointer, type Point } from 'vorla-web/kit/pointer'
import { free, Stage } from 'vorla-web/kit/stage'
import { firstPresses } from 'vorla-web/presses'
import { models, type ModelKey } from './models'
import { colourOf, type PaintList } from './paints'
import type { Part } from './parts'
import { usualSeat, type Place, type Seat } from './saved'

/** What a part tells for a moment: the tour shows it, or it was the right or a wrong answer. */
export type Mark = 'shown' | 'right' | 'wrong'

const marks: Record<Mark, Material> = {
  shown: new MeshStandardMaterial({
    color: '#ffff00',
    emissive: '#ffff00',
    emissiveIntensity: 0.2,
    transparent: true,
    opacity: 0.8,
    side: DoubleSide,
  }),
  right: paint('#00ff00'),
  wrong: paint('#ff0000'),
}

const lights: { from: [number, number, number]; strength: number; shadow?: boolean }[] = [
  { from: [0, 20, 30], strength: 3 },
  { from: [30, 20, -30], strength: 1, shadow: true },
  { from: [-30, 20, -30], strength: 1, shadow: true },
  { from: [0, 20, -30], strength: 1, shadow: true },
  { from: [0, -20, -30], strength: 1 },
  { from: [0, 10, 0], strength: 1, shadow: true },
]

/** How wide the picture has to be for its height, or arms and large parts would be cut off. */
const leastWidth = { whole: 0.62, part: 1 }
/** The tour stands this far from a part. */
const near = 5
/** A press beside a part finds it up to here. */
const reach = 2
const turn = Math.PI / 12
const keyStep = 40

/** One of the three bodies, to turn, to press and to look at from near and far. */
export class Figure {
  onPress: (mesh: string) => void = () => {}

  private readonly stage: Stage
  private readonly camera = new PerspectiveCamera(usualSeat.fov, 1, 0.1, 1000)
  private readonly lights = lights.map(lamp)
  private readonly hand: OrbitControls
  private readonly loader = new GLTFLoader()
  private readonly parts = new Map<string, { mesh: Mesh; own: Material }>()
  private readonly paints = new Map<string, Material>()
  /** How many bodies were asked for, and up to which of them it is settled. */
  private asked = 0
  private settled = 0
  /** Where the child was before the tour led her away. */
  private left: Seat | null = null

  constructor(private readonly canvas: HTMLCanvasElement) {
    this.stage = new Stage(canvas, { still: true })
    this.hand = new OrbitControls(this.camera, canvas)
    // The body can't be lost from view.
    Object.assign(this.hand, { minDistance: 3, maxDistance: 60, maxTargetRadius: 7 })
    this.hand.addEventListener('change', () => this.stage.drawMoving())
    this.seat = usualSeat
    this.followPresses()
    const ways = { left: [1, 0], right: [-1, 0], up: [0, 1], down: [0, -1] } as const
    const keys = { ArrowLeft: 'left', ArrowRight: 'right', ArrowUp: 'up', ArrowDown: 'down' } as const
    const move = (way: keyof typeof ways) => {
      const [x, y] = ways[way]
      if (this.hand.enabled) this.hand.pan(x * keyStep, y * keyStep)
    }
    followKeys(keys, move, { repeat: true })
  }

  /**
   * Brings a body in place of the present one, which stays until then, and also when the new one can't be had.
   * False when another was asked for meanwhile.
   */
  async show(key: ModelKey): Promise<boolean> {
    const asked = ++this.asked
    const { modelPath, position, scale } = models[key]
    const root = await this.load(modelPath).catch((error) => {
      if (asked !== this.asked) return null
      this.settled = asked
      throw error
    })
    if (!root || asked !== this.asked) {
      if (root) free(root)
      return false
    }
    this.settled = asked
    this.parts.clear()
    root.position.fromArray(position)
    root.scale.setScalar(scale)
    root.traverse((thing) => this.prepare(thing))
    const scene = new Scene().add(...this.lights, new AmbientLight('#222222'), root)
    scene.background = new Color('#1a1a1a')
    this.stage.show({ scene, camera: this.camera, fit: () => this.aim() })
    requestAnimationFrame(() => requestAnimationFrame(() => this.castShadows()))
    return true
  }

  /** A server that keeps its copy small may have no bodies: then they come from the child's own. */
  private async load(path: string): Promise<Object3D> {
    const { server } = environment()
    const copy =
      server && new URL(`activities/RedizArez.activity/${path}`, `${server.replace(/\/$/, '')}/`).href
    const { scene } = await this.loader.loadAsync(path).catch((error) => {
      if (!copy) throw error
      return this.loader.loadAsync(copy)
    })
    return scene
  }

  /** When the first body is on the screen: without a graphics chip they take a second. */
  private castShadows() {
    const dark = this.lights.filter((light, index) => lights[index]!.shadow && !light.castShadow)
    for (const light of dark) light.castShadow = true
    if (dark.length > 0) this.stage.castShadows()
  }

  /** Gives each part its paint, its mark or its natural look. */
  dress(list: PaintList, marked: ReadonlyMap<string, Mark>): void {
    if (this.asked !== this.settled) return // it is meant for the body that comes
    for (const [name, part] of this.parts) {
      const mark = marked.get(name)
      const colour = colourOf(list, name)
      part.mesh.material = mark ? marks[mark] : colour ? this.paint(colour) : part.own
    }
    this.stage.draw()
  }

  /** From the front, from behind or from the side. The child can't turn the body until `lookAtAll`. */
  lookAt({ position, frontView = true, sideView = false }: Part): void {
    this.left ??= this.seat
    this.hand.enabled = false
    const [x, y, z] = position as [number, number, number]
    if (sideView) this.camera.position.set(x + near, y, z)
    else this.camera.position.set(x, y, frontView ? z + near : z - near)
    this.camera.lookAt(x, y, z)
    this.camera.fov = usualSeat.fov // or a child who looked at a toe would see nothing else
    this.aim()
    this.stage.draw()
  }

  lookAtAll(): void {
    if (!this.left) return
    const { fov } = this.left
    this.left = null
    this.hand.enabled = true
    this.seat = { ...usualSeat, fov }
  }

  get seat(): Seat {
    if (this.left) return { ...usualSeat, fov: this.left.fov }
    return { position: place(this.camera.position), target: place(this.hand.target), fov: this.camera.fov }
  }

  set seat({ position, target, fov }: Seat) {
    this.camera.position.set(position.x, position.y, position.z)
    this.hand.target.set(target.x, target.y, target.z)
    this.zoom = fov
    this.hand.update()
  }

  /** From top to bottom, in degrees: less shows everything larger. */
  get zoom(): number {
    return this.camera.fov
  }

  set zoom(fov: number) {
    this.camera.fov = fov
    this.aim()
    this.stage.draw()
  }

  /** Steps around the body: to the right and up. */
  walk(right: number, up: number): void {
    if (!this.hand.enabled) return
    if (right) this.hand.rotateLeft(-right * turn)
    if (up) this.hand.rotateUp(up * turn)
  }

  photograph(): string {
    return this.stage.photograph()
  }

  private prepare(thing: Object3D) {
    if (!(thing instanceof Mesh)) return
    thing.castShadow = thing.receiveShadow = true
    const own = thing.material as Material
    own.side = DoubleSide // as paint has it, or the first press would wait for the graphics
    this.parts.set(thing.name, { mesh: thing, own })
  }

  private paint(colour: string): Material {
    const material = this.paints.get(colour) ?? paint(colour)
    this.paints.set(colour, material)
    return material
  }

  private aim() {
    const { clientWidth, clientHeight } = this.canvas
    this.camera.aspect = clientWidth / Math.max(1, clientHeight)
    this.camera.zoom = Math.min(1, this.camera.aspect / leastWidth[this.left ? 'part' : 'whole'])
    this.camera.updateProjectionMatrix()
  }

  /** A press that turns the body, or a second finger, presses no part. */
  private followPresses() {
    let isAlone = true
    const counts = firstPresses<string>()
    // Heard first: a finger that comes while another one rests there may press a part.
    this.canvas.addEventListener('pointerdown', ({ isPrimary }) => (isAlone = isPrimary))
    followPointer(this.canvas, {
      press: () => (isAlone = true),
      tap: (point) => {
        const mesh = isAlone && this.partAt(point)
        if (mesh && this.asked === this.settled && counts(mesh, point)) this.onPress(mesh)
      },
    })
  }

  private partAt({ x, y }: Point): string | null {
    const { clientWidth, clientHeight } = this.canvas
    const ray = new Raycaster()
    ray.setFromCamera(new Vector2((x / clientWidth) * 2 - 1, 1 - (y / clientHeight) * 2), this.camera)
    const meshes = [...this.parts.values()].map(({ mesh }) => mesh)
    const hit = ray.intersectObjects(meshes, false)[0]
    if (hit) return hit.object.name
    const distances = meshes.map((mesh) => ({
      name: mesh.name,
      distance: ray.ray.distanceToPoint(new Box3().setFromObject(mesh).getCenter(new Vector3())),
    }))
    const closest = distances.sort((a, b) => a.distance - b.distance)[0]
    return closest && closest.distance < reach ? closest.name : null
  }
}

function paint(color: string): Material {
  return new MeshStandardMaterial({ color, side: DoubleSide, roughness: 0.7 })
}

function lamp({ from, strength }: (typeof lights)[number]): DirectionalLight {
  const light = new DirectionalLight('white', strength)
  light.position.set(...from)
  Object.assign(light.shadow.camera, { left: -9, right: 9, top: 9, bottom: -9 })
  light.shadow.mapSize.set(1024, 1024)
  Object.assign(light.shadow, { bias: -0.002, normalBias: 0.03 })
  return light
}

const place = ({ x, y, z }: Place): Place => ({ x, y, z })
