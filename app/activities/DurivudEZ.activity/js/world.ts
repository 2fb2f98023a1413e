/*
 * Runs a room of moving things on Matter's engine. Engine, things, edges, room, forces and the
 * held thing are state shared by the inner functions, and callers change it through the returned
 * methods. Time comes in through `move`, in steps: each pushes the things, pulls the held one,
 * lets the engine update and brings back what got out. `fit` has to come before the first `add`,
 * as the room has no size until then. Speeds are pixels per millisecond outside and pixels per
 * `picture` in Matter.
 */
import Matter from 'matter-js'
import { inSteps } from 'vorla-web/kit/frames'
import { attraction, buoyancy, directions, gravity, isIn, waterIn } from './forces'
import { densityOf, reachOf, sidesOf, type Colours, type Point, type Shape } from './shape'

const { Bodies, Body, Composite, Engine, Events, Query, Vertices } = Matter

/** Something in the world. */
export interface Thing {
  readonly shape: Shape
  readonly colours: Colours
  readonly restitution: number
  readonly body: Matter.Body
}

export interface Placed {
  readonly shape: Shape
  readonly colours: Colours
  readonly restitution: number
  readonly place: Point
  readonly angle: number
}

export interface Forces {
  /** The place in `directions`. */
  readonly gravityMode: number
  readonly newtonMode: boolean
  readonly watermode: boolean
}

export interface Room {
  readonly top: number
  readonly width: number
  readonly height: number
}

/**
 * The engine gets the same length each time, in milliseconds, so that falls and bounces don't
 * depend on the frame rate.
 */
const stepLength = 6
/** Its speeds count pixels in this time. */
const picture = 1000 / 60
/** In pixels per millisecond: nothing flies through an edge. */
const fastest = 4
/**
 * A held thing moves at most 4 * 6 = 24 pixels in a step, far less than this.
 */
const edgeWidth = 300

/** Things that fall, swim and push each other in a room. */
export function newWorld() {
  // Matter's own gravity is off because step gives the pushes; otherwise things would be pulled
  // twice.
  const engine = Engine.create({ gravity: { x: 0, y: 0, scale: 0 } })
  let things: Thing[] = []
  let edges: Matter.Body[] = []
  let room: Room = { top: 0, width: 0, height: 0 }
  let forces: Forces = { gravityMode: 0, newtonMode: false, watermode: false }
  // `grip` is where the finger took hold, measured from the middle of the body; `to` is where the
  // finger is now.
  let held: { body: Matter.Body; grip: Point; to: Point } | null = null

  // Between two things the bouncier one counts; the edges are dull for all.
  const dullEdges = ({ pairs }: Matter.IEventCollision<Matter.Engine>) => {
    for (const pair of pairs)
      if (edges.includes(pair.bodyA) || edges.includes(pair.bodyB)) pair.restitution = 0.2
  }
  // Matter sets the restitution of a pair anew whenever it updates it, so it has to be lowered at
  // the first touch and also while the touch lasts.
  Events.on(engine, 'collisionStart', dullEdges)
  Events.on(engine, 'collisionActive', dullEdges)

  function step() {
    // The mode has to be a valid index; fromSaved lets only 0 to 7 through.
    const direction = directions[forces.gravityMode]!
    const water = waterIn(direction, room.width, room.height)
    for (const { body, shape } of things) {
      // Here things are drawn to each other alone: `continue` skips gravity and water. Each pair
      // is met twice, once from each side, so that both get their push.
      if (forces.newtonMode) {
        for (const other of things)
          if (other.body !== body) push(body, attraction(body.position, other.body.position))
        continue
      }
      push(body, gravity(direction))
      // The middle decides: a thing is in the water as a whole or not at all.
      if (!forces.watermode || !isIn(water, body.position)) continue
      push(body, buoyancy(direction, densityOf(shape), speedOf(body)))
      // Water slows turning by 5% in each step.
      Body.setAngularVelocity(body, Body.getAngularVelocity(body) * 0.95)
    }
    // Has to come before the update, which moves the body at the speed set here.
    if (held) follow(held)
    // Matter clears the forces after an update, which is why each step gives them again.
    Engine.update(engine, stepLength)
    for (const { body, shape } of things) keepInside(body, shape)
  }

  /** Whatever happens, nothing leaves the room. */
  function keepInside(body: Matter.Body, shape: Shape) {
    const { x, y } = body.position
    if (x >= 0 && x <= room.width && y >= room.top && y <= room.height) return
    Body.setPosition(body, placeInside(shape, body.angle, body.position))
    // With its old speed it would fly out again at once.
    Body.setVelocity(body, { x: 0, y: 0 })
  }

  function placeInside(shape: Shape, angle: number, { x, y }: Point): Point {
    const { left, right, up, down } = sidesOf(shape, angle)
    // A thing larger than the room has no valid place and goes to the middle: a ball of 40 in a
    // width of 60 would need 40 to 20, and gets 30.
    const between = (value: number, least: number, most: number) =>
      least > most ? (least + most) / 2 : Math.min(most, Math.max(least, value))
    return {
      x: between(x, left, room.width - right),
      y: between(y, room.top + up, room.height - down),
    }
  }

  function follow({ body, grip, to }: NonNullable<typeof held>) {
    // A speed that would cover the rest of the way in 50 milliseconds: 100 pixels away gives 2
    // pixels per millisecond. Set anew in each step, it falls as the thing comes near.
    const pull = (axis: 'x' | 'y') => ((to[axis] - grip[axis] - body.position[axis]) / 50) * picture
    Body.setVelocity(body, limited({ x: pull('x'), y: pull('y') }))
  }

  const move = inSteps(stepLength, step)

  return {
    get things(): readonly Thing[] {
      return things
    },
    get room() {
      return room
    },
    get forces() {
      return forces
    },
    move,

    /** Fixed things push others, but stay where they are. */
    add({ shape, colours, restitution, place, angle }: Placed, { fixed = false, speed = 0 } = {}): Thing {
      const body = bodyOf(shape, placeInside(shape, angle, place))
      // Everything weighs the same, whatever its size, so hits share out speed evenly. What sinks
      // is decided by densityOf alone.
      Body.setMass(body, 1)
      Body.setAngle(body, angle)
      // Without air friction nothing slows a thing between hits, apart from the forces of step.
      Object.assign(body, { restitution, friction: 0.8, frictionAir: 0 })
      Body.setVelocity(body, { x: speed * picture, y: 0 })
      // Comes after the mass, since a static body gets an infinite one that setMass would replace.
      Body.setStatic(body, fixed)
      Composite.add(engine.world, body)
      const thing = { shape, colours, restitution, body }
      // A new list instead of a push: one that was handed out before stays as it was.
      things = [...things, thing]
      return thing
    },

    remove(thing: Thing) {
      Composite.remove(engine.world, thing.body)
      things = things.filter((other) => other !== thing)
      // Otherwise step would go on pulling a body that is no longer in the world.
      if (held?.body === thing.body) held = null
    },

    use(next: Partial<Forces>) {
      forces = { ...forces, ...next }
    },

    /** The things keep their places in the picture when the room changes. */
    fit(next: Room) {
      // Before the first fit the width is 0, and dividing by it would give no usable factor.
      const [wider, higher] = room.width ? [next.width / room.width, next.height / room.height] : [1, 1]
      room = next
      Composite.remove(engine.world, edges)
      edges = edgesOf(room)
      Composite.add(engine.world, edges)
      for (const { body, shape } of things) {
        // Measured from the picture's corner, not from `top`: at half the width, 500 becomes 250,
        // but a new `top` alone moves only what would stick out. Place and speed are read before
        // either is set.
        const { x, y } = body.position
        const speed = Body.getVelocity(body)
        Body.setPosition(body, placeInside(shape, body.angle, { x: x * wider, y: y * higher }))
        Body.setVelocity(body, { x: speed.x * wider, y: speed.y * higher })
      }
    },

    // Where things overlap, the one added last is found.
    thingAt: (point: Point): Thing | undefined =>
      things.findLast(({ body }) => Query.point([body], point).length > 0),

    /** For a finger that just misses. */
    thingNear(point: Point): Thing | undefined {
      const away = ({ body: { position } }: Thing) => Math.hypot(position.x - point.x, position.y - point.y)
      // A ball of 40 is found up to 55 pixels from its middle. The filter makes a new list, so
      // sorting doesn't change the order of `things`.
      return things
        .filter((thing) => away(thing) < reachOf(thing.shape) + 15)
        .sort((a, b) => away(a) - away(b))[0]
    },

    /** It follows the finger, and flies on when it is let go. */
    hold({ body }: Thing, at: Point) {
      // Keeping the grip stops the thing from jumping with its middle to the finger.
      held = { body, grip: { x: at.x - body.position.x, y: at.y - body.position.y }, to: at }
    },
    pull(to: Point) {
      if (held) held = { ...held, to }
    },
    /** While time stands still, it lies where the finger is. */
    carry() {
      const thing = things.find(({ body }) => body === held?.body)
      if (!held || !thing) return
      const { to, grip, body } = held
      Body.setPosition(body, placeInside(thing.shape, body.angle, { x: to.x - grip.x, y: to.y - grip.y }))
    },
    letGo() {
      held = null
    },
  }
}

export type World = ReturnType<typeof newWorld>

/** In pixels per millisecond. */
export const speedOf = (body: Matter.Body): Point => {
  const { x, y } = Body.getVelocity(body)
  return { x: x / picture, y: y / picture }
}

const push = (body: Matter.Body, { x, y }: Point) => {
  // Times the mass, so x and y act as an acceleration. Pushes add up until the next update.
  body.force.x += x * body.mass
  body.force.y += y * body.mass
}

function limited({ x, y }: Point): Point {
  // At least 1, so slow things aren't sped up. At 8 pixels per millisecond it is 2, which halves
  // both parts and keeps the direction.
  const much = Math.max(1, Math.hypot(x, y) / (fastest * picture))
  return { x: x / much, y: y / much }
}

function bodyOf(shape: Shape, { x, y }: Point): Matter.Body {
  if (shape.type === 'circle') return Bodies.circle(x, y, shape.radius)
  if (shape.type === 'rectangle') return Bodies.rectangle(x, y, shape.width, shape.height)
  // The hull brings the corners into the order that Matter needs for its collisions.
  const vertices = Vertices.hull(shape.vertices.map((corner) => ({ ...corner }) as Matter.Vertex))
  return Body.create({ position: { x, y }, vertices })
}

function edgesOf({ top, width, height }: Room): Matter.Body[] {
  // Each edge lies outside, with its inner side on the border: the upper one has its middle at top
  // - 150 and ends at `top`. The extra length closes the corners.
  const half = edgeWidth / 2
  const long = 2 * edgeWidth
  const sides: [number, number, number, number][] = [
    [width / 2, top - half, width + long, edgeWidth],
    [width / 2, height + half, width + long, edgeWidth],
    [-half, height / 2, edgeWidth, height + long],
    [width + half, height / 2, edgeWidth, height + long],
  ]
  return sides.map((side) => Bodies.rectangle(...side, { isStatic: true, friction: 0.8 }))
}
