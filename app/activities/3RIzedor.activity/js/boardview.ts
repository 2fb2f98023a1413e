import {
  AmbientLight,
  DirectionalLight,
  DoubleSide,
  Group,
  Mesh,
  MeshLambertMaterial,
  PerspectiveCamera,
  PlaneGeometry,
  Raycaster,
  Scene,
  TextureLoader,
  Vector2,
  Vector3,
  WebGLRenderer,
  type Texture,
} from 'three'
import type { Board } from './boards'
import type { Die, Pose } from './die'
import { drawDie, forgetDie, sharp } from './drawndie'
import type { Vector } from './solids'
import { floor } from './tray'

/** In page units, from the top left of the view. */
interface Point {
  x: number
  y: number
}

/** Shadows cost more than all the rest: two of them show where a die is. */
const lights: { strength: number; from: Vector; shadow?: boolean }[] = [
  { strength: 0.4, from: [0, 20, -30], shadow: true },
  { strength: 0.25, from: [-30, 20, -30] },
  { strength: 0.1, from: [30, 20, -30] },
  { strength: 0.1, from: [0, 20, 30] },
  { strength: 0.1, from: [0, -20, -30] },
  { strength: 0.2, from: [0, 10, 0], shadow: true },
]

/** From the middle of the board: where a child sits at a table. */
const seat = { distance: Math.hypot(25, 30), height: Math.atan2(25, 30), side: Math.PI }
/** In a narrow window the board has more room when seen from above. */
const highSeat = 1.2
const turnStep = Math.PI / 12
const [lowest, highest] = [Math.PI / 18, Math.PI / 2 - 0.01]
/** The near half of the board takes more room in the picture: one looks at a place before its middle. */
const before = 0.13
/** What has to be seen: the edge of the board, with the dice that lie there. */
const edge = [-15, 15].flatMap((x) => [-15, 15].flatMap((z) => [0, 2.5].map((y) => new Vector3(x, y, z))))
/** Opening of the view from top to bottom, in degrees, in which the board is as large as it can be. */
const usual = 29

/** The board with its dice, as it looks from where the child sits. Everything is drawn with `draw`. */
export class BoardView {
  private readonly renderer: WebGLRenderer
  private readonly scene = new Scene()
  private readonly camera = new PerspectiveCamera(usual, 1, 0.1, 1000)
  private readonly ground = new Mesh(
    new PlaneGeometry(30, 30),
    new MeshLambertMaterial({ color: '#C9C9C9', side: DoubleSide }),
  )
  private readonly dice = new Map<string, { die: Die; mesh: Mesh }>()
  private board: Board | null = null
  private seat = { ...seat }
  private angle = usual
  private waiting = 0
  /** How long the pictures of a roll take, in milliseconds; a single late one means little. */
  private pace = 0
  private coarse = false

  constructor(private readonly canvas: HTMLCanvasElement) {
    this.renderer = new WebGLRenderer({ canvas, antialias: true })
    this.renderer.setClearColor('white')
    this.renderer.shadowMap.enabled = true
    this.ground.rotation.x = -Math.PI / 2
    this.ground.position.y = floor
    this.ground.receiveShadow = true
    this.scene.add(this.ground, new AmbientLight('#222222', Math.PI))
    for (const light of lights) this.scene.add(lamp(light))
    new ResizeObserver(() => this.fit()).observe(canvas)
    canvas.addEventListener('webglcontextrestored', () => this.draw())
    if (canvas.clientWidth < canvas.clientHeight) this.seat.height = highSeat
    this.fit()
  }

  /** The first die shall fall at once: what such dice are drawn with is made ready below the board. */
  async prepare(dice: Die[]): Promise<void> {
    const below = new Group().add(...dice.map(drawDie))
    below.position.y = -3
    await this.renderer.compileAsync(below, this.camera, this.scene)
    this.scene.add(below)
    this.drawNow()
    this.scene.remove(below)
  }

  add(die: Die): void {
    const mesh = drawDie(die)
    mesh.name = die.id
    this.dice.set(die.id, { die, mesh })
    this.scene.add(mesh)
    this.canvas.classList.remove('empty')
  }

  remove(id: string): void {
    const { die, mesh } = this.dice.get(id)!
    this.dice.delete(id)
    this.scene.remove(mesh)
    forgetDie(die)
    this.canvas.classList.toggle('empty', this.dice.size === 0)
  }

  place(id: string, { position, turn }: Pose): void {
    const { mesh } = this.dice.get(id)!
    mesh.position.set(position.x, position.y, position.z)
    mesh.quaternion.set(turn.x, turn.y, turn.z, turn.w)
  }

  /** The floor keeps the colour that a board doesn't name. */
  cover(board: Board): void {
    this.board = board
    const { material } = this.ground
    const paint = (picture: Texture | null) => {
      if (this.board !== board) return // another one was chosen meanwhile
      material.map?.dispose()
      material.map = picture
      if (board.tint) material.color.set(board.tint)
      material.needsUpdate = true
      this.draw()
    }
    if (board.picture) new TextureLoader().load(board.picture, (texture) => paint(sharp(texture)))
    else paint(null)
  }

  /** Less than the usual angle shows everything larger. */
  get zoom(): number {
    return this.angle
  }

  set zoom(angle: number) {
    this.angle = angle
    this.aim()
    this.draw()
  }

  /** Walks around the board: steps to the right and up. */
  walk(right: number, up: number): void {
    this.seat.side += right * turnStep
    this.seat.height = Math.max(lowest, Math.min(highest, this.seat.height + up * turnStep))
    this.aim()
    this.draw()
  }

  /** Where somebody points to on the floor. */
  floorAt(point: Point): { x: number; z: number } | null {
    const hit = this.ray(point).intersectObject(this.ground)[0]
    return hit ? { x: hit.point.x, z: hit.point.z } : null
  }

  /** The die that somebody points to. */
  dieAt(point: Point): string | null {
    const meshes = [...this.dice.values()].map(({ mesh }) => mesh)
    return this.ray(point).intersectObjects([this.ground, ...meshes])[0]?.object.name || null
  }

  /** While dice roll: without a graphics chip, a coarse picture in time is better than a fine one too late. */
  drawMoving(passed: number): void {
    this.pace += (Math.min(passed, 100) - this.pace) / 5
    this.drawAs(this.coarse || this.pace > 45)
  }

  /** Everything lies still: there is time for a fine picture. */
  drawStill(): void {
    this.pace = 0
    if (this.coarse) this.drawAs(false)
    else this.draw()
  }

  /** With the next picture of the screen, however often it is called before. */
  draw(): void {
    this.waiting ||= requestAnimationFrame(() => this.drawNow())
  }

  drawNow(): void {
    cancelAnimationFrame(this.waiting)
    this.waiting = 0
    this.renderer.render(this.scene, this.camera)
  }

  private drawAs(coarse: boolean) {
    if (coarse === this.coarse) return this.drawNow()
    this.coarse = coarse
    this.fit()
  }

  /** Draws at once: a canvas of another size is empty. */
  private fit() {
    const { clientWidth: width, clientHeight: height } = this.canvas
    if (width === 0 || height === 0) return
    this.renderer.setPixelRatio(this.coarse ? 0.5 : Math.min(devicePixelRatio, 2))
    this.renderer.setSize(width, height, false)
    this.camera.aspect = width / height
    this.aim()
    this.drawNow()
  }

  /** Looks at the board from the seat, so that all of it has room at the usual zoom. */
  private aim() {
    const { camera, angle } = this
    const { distance, height, side } = this.seat
    const flat = distance * Math.cos(height)
    const [x, z] = [flat * Math.sin(side), flat * Math.cos(side)]
    camera.position.set(x, distance * Math.sin(height), z)
    camera.lookAt(before * x, 0, before * z)
    camera.updateMatrixWorld()
    const reaches = edge.map((corner) => {
      const { x, y, z } = corner.clone().applyMatrix4(camera.matrixWorldInverse)
      return Math.max(Math.abs(y), Math.abs(x) / camera.aspect) / -z
    })
    const opening = (degrees: number) => Math.tan((degrees * Math.PI) / 360)
    const whole = Math.max(opening(usual), ...reaches)
    camera.fov = (Math.atan((whole * opening(angle)) / opening(usual)) * 360) / Math.PI
    camera.updateProjectionMatrix()
  }

  private ray({ x, y }: Point): Raycaster {
    const { clientWidth, clientHeight } = this.canvas
    const ray = new Raycaster()
    ray.setFromCamera(new Vector2((x / clientWidth) * 2 - 1, 1 - (y / clientHeight) * 2), this.camera)
    return ray
  }
}

function lamp({ strength, from, shadow = false }: (typeof lights)[number]): DirectionalLight {
  const light = new DirectionalLight('white', strength * Math.PI)
  light.position.set(...from)
  light.castShadow = shadow
  light.shadow.mapSize.set(1024, 1024)
  Object.assign(light.shadow.camera, { left: -22, right: 22, top: 22, bottom: -22, near: 0.5, far: 80 })
  return light
}
