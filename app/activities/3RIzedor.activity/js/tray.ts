import { Body, ContactMaterial, ConvexPolyhedron, Material, Plane, Quaternion, Vec3, World } from 'cannon-es'
import type { Die, Pose } from './die'
import { upIn, type Turn } from './reading'
import { dot, scaled, solids, type Kind, type Vector } from './solids'

interface Make {
  mass: number
  /** The height from which it falls on the board. */
  drop: number
  /** Of the corners in `solids`. */
  size: number
  /** Below this speed, for so many seconds, it lies still. */
  rest?: [speed: number, seconds: number]
  damping?: number
}

const makes: Record<Kind, Make> = {
  tetra: { mass: 2, drop: 4, size: 1 },
  cube: { mass: 1, drop: 10, size: 1 },
  octa: { mass: 2, drop: 10, size: 1.6 },
  deca: { mass: 2, drop: 10, size: 1.5, rest: [4, 10] },
  dodeca: { mass: 2, drop: 4, size: 1.5 / Math.sqrt(3), rest: [0.2, 3], damping: 0.1 },
  icosa: { mass: 2, drop: 4, size: 0.8, rest: [0.5, 3] },
}

/** Height of the floor, and how far the walls are from the middle. */
export const floor = 0.1
const wall = 14.9
const ceiling = 14.9
/** A die that starts nearer to a wall would stick in it. */
const nearest = wall - 1.8

/** The dice are three times as fast as real ones: nobody likes to wait. */
const stepTime = 1 / 40
export const stepLength = (1000 * stepTime) / 3

/** In steps: from then on they are slowed down, and here they lie still whatever they do. */
const slowing = 6000 / stepLength
const patience = 8000 / stepLength

export const down: Vector = [0, -9.81, 0]

const half = Math.PI / 2
const planes: [place: Vector, axis: Vector, angle: number][] = [
  [[0, floor, 0], [1, 0, 0], -half],
  [[0, ceiling, 0], [1, 0, 0], half],
  [[-wall, 0, 0], [0, 1, 0], half],
  [[wall, 0, 0], [0, 1, 0], -half],
  [[0, 0, -wall], [0, 1, 0], 0],
  [[0, 0, wall], [0, 1, 0], Math.PI],
]

interface Lying {
  die: Die
  body: Body
}

/** A box with a floor, a ceiling and four walls, in which dice fall, roll and come to rest. */
export class Tray {
  private readonly world = new World({ gravity: new Vec3(...down), allowSleep: true })
  private readonly all = new Map<string, Lying>()
  private readonly dieMaterial = new Material()
  private readonly contact: ContactMaterial
  /** In steps since something set the dice in motion. */
  private rolling = 0

  constructor() {
    const sides = new Material()
    this.contact = new ContactMaterial(sides, this.dieMaterial, {})
    this.friction = 0.1
    this.world.addContactMaterial(this.contact)
    for (const [place, axis, angle] of planes) {
      const side = new Body({ type: Body.STATIC, material: sides, shape: new Plane() })
      side.position.set(...place)
      side.quaternion.setFromAxisAngle(new Vec3(...axis), angle)
      this.world.addBody(side)
    }
  }

  get dice(): Die[] {
    return [...this.all.values()].map(({ die }) => die)
  }

  has(id: string): boolean {
    return this.all.has(id)
  }

  /** In the list; it stays where it lies. */
  putLast(id: string): void {
    const lying = this.all.get(id)
    if (lying && this.all.delete(id)) this.all.set(id, lying)
  }

  /** Lets a die fall on a place of the floor. */
  drop(die: Die, x: number, z: number, turn: Turn): void {
    const inside = (place: number) => Math.max(-nearest, Math.min(nearest, place))
    const body = this.add(die, { position: { x: inside(x), y: makes[die.kind].drop, z: inside(z) }, turn })
    body.angularVelocity.set(...die.spin)
    this.rolling = 0
  }

  /** Puts a die where it was. If it neither lies there firmly nor leans on something, it falls. */
  lay(die: Die, pose: Pose): void {
    this.add(die, pose)
    this.rolling = 0
    for (const lying of this.all.values())
      if (lying.body.velocity.isZero() && (liesFlat(lying) || this.leans(lying))) lying.body.sleep()
  }

  /** Puts a die where it has come to rest for somebody else. */
  move(id: string, { position, turn }: Pose): void {
    const body = this.all.get(id)?.body
    if (!body) return
    body.position.set(position.x, position.y, position.z)
    body.quaternion.set(turn.x, turn.y, turn.z, turn.w)
    body.sleep()
  }

  /** Takes a die out. What leans on it may fall. */
  take(id: string): void {
    const taken = this.all.get(id)
    if (!taken) return
    this.world.removeBody(taken.body)
    this.all.delete(id)
    this.wake((lying) => !liesFlat(lying))
  }

  /** All start at one point and push each other apart. */
  throwAll(turn: () => Turn): void {
    for (const { die, body } of this.all.values()) {
      const { x, y, z, w } = turn()
      body.position.set(0, 10, 0)
      body.quaternion.set(x, y, z, w)
      body.velocity.setZero()
      body.angularVelocity.set(...die.spin)
    }
    this.wake()
  }

  /** The engine bounds the push of a whole step where it should bound a force. */
  set friction(friction: number) {
    this.contact.friction = friction * stepTime
  }

  /** Where things fall to on a tilted device. False when that is as before. */
  tilt(gravity: Vector): boolean {
    if (this.world.gravity.almostEquals(new Vec3(...gravity))) return false
    this.world.gravity.set(...gravity)
    this.wake()
    return true
  }

  pose(id: string): Pose {
    const { position, quaternion } = this.all.get(id)!.body
    const { x, y, z, w } = quaternion
    return { position: { x: position.x, y: position.y, z: position.z }, turn: { x, y, z, w } }
  }

  get atRest(): boolean {
    return [...this.all.values()].every(({ body }) => body.sleepState === Body.SLEEPING)
  }

  step(): void {
    this.world.step(stepTime)
    this.rolling++
    if (this.rolling < slowing) return
    for (const { body } of this.all.values()) {
      body.velocity.scale(0.98, body.velocity)
      body.angularVelocity.scale(0.98, body.angularVelocity)
      if (this.rolling >= patience) body.sleep()
    }
  }

  /** Against a wall, or on another die. */
  private leans({ body }: Lying): boolean {
    body.updateAABB()
    const { lowerBound, upperBound } = body.aabb
    const reach = Math.max(-lowerBound.x, -lowerBound.z, upperBound.x, upperBound.z)
    return (
      reach > wall - 0.05 ||
      [...this.all.values()].some((other) => {
        other.body.updateAABB()
        return other.body !== body && other.body.aabb.overlaps(body.aabb)
      })
    )
  }

  private add(die: Die, { position, turn }: Pose): Body {
    const { mass, rest, damping } = makes[die.kind]
    const body = new Body({
      mass,
      material: this.dieMaterial,
      shape: hull(die.kind),
      position: new Vec3(position.x, position.y, position.z),
      quaternion: new Quaternion(turn.x, turn.y, turn.z, turn.w),
      angularDamping: 0.1,
      ...(damping && { linearDamping: damping }),
      ...(rest && { sleepSpeedLimit: rest[0], sleepTimeLimit: rest[1] }),
    })
    this.world.addBody(body)
    this.all.set(die.id, { die, body })
    return body
  }

  private wake(which: (lying: Lying) => boolean = () => true) {
    for (const lying of this.all.values()) if (which(lying)) lying.body.wakeUp()
    this.rolling = 0
  }
}

function hull(kind: Kind): ConvexPolyhedron {
  const { corners, faces, hull = faces } = solids[kind]
  const vertices = corners.map((corner) => new Vec3(...scaled(corner, makes[kind].size)))
  return new ConvexPolyhedron({ vertices, faces: hull })
}

/** Whether one of its sides lies on the floor. */
function liesFlat({ die: { kind }, body }: Lying): boolean {
  const up = upIn(body.quaternion)
  const height = (corner: Vector) => body.position.y + dot(corner, up) * makes[kind].size
  return solids[kind].corners.filter((corner) => height(corner) < floor + 0.1).length >= 3
}
