import { canFeelMovement, isMobileDevice, watchAcceleration } from 'vorla-web/kit/device'
import { frameLoop } from 'vorla-web/kit/frames'
import { fullScreen } from 'vorla-web/kit/fullscreen'
import { followPointer } from 'vorla-web/kit/pointer'
import { startPage } from 'vorla-web/kit/start'
import { drawingSurface } from 'vorla-web/kit/surface'
import { createL10n } from 'vorla-web/l10n'
import { trembling } from 'vorla-web/presses'
import { drawStroke, drawWorld, watchWorld } from './drawing'
import { directions, tiltedTo } from './forces'
import { shapeFromStroke } from './pen'
import { fromSaved, toSaved } from './savedworld'
import { anyColours, makeShape, type Colours, type Point } from './shape'
import { tour } from './tour'
import { newWorld, type Forces, type Placed, type Thing } from './world'

const tools = ['circle', 'box', 'triangle', 'polygon', 'pen', 'clear'] as const
type Tool = (typeof tools)[number]

/** What the finger is making. */
type Making =
  | { colours: Colours; stroke: Point[] }
  | { start: Point; thing: Thing; sized(size: number): Placed['shape']; isPulled?: true }

const restitution = 0.9

const l10n = createL10n()
const canvas = document.querySelector<HTMLCanvasElement>('#viewport')!
const firstStep = document.getElementById('first-step')!
const toolbar = document.getElementById('main-toolbar')!
const button = (name: string) => document.querySelector<HTMLButtonElement>(`#${name}-button`)!
const world = newWorld()

let tool: Tool = 'circle'
let running = true
let feelsTilt = isMobileDevice(navigator.userAgent) && canFeelMovement()
let making: Making | null = null

const surface = drawingSurface(canvas, ({ context, width, height }) => {
  if (width !== world.room.width || height !== world.room.height) fit()
  drawWorld(context, world)
  if (making && 'stroke' in making) drawStroke(context, making.stroke, making.colours)
})
const wholePage = fullScreen({ content: canvas, onChange: fit })

function fit() {
  world.fit({ top: wholePage.full ? 0 : toolbar.offsetHeight, width: surface.width, height: surface.height })
}

/** So that it can still fall and turn. */
const largest = () => 0.45 * Math.min(world.room.width, world.room.height - world.room.top)

const hasChanged = watchWorld(world)

const loop = frameLoop(
  (passed) => {
    if (running) world.move(passed)
    else world.carry()
    if (hasChanged() || making) surface.draw()
    if (world.things.length === 0 && !making) loop.stop()
  },
  // With very many things on a slow device, time goes slowly rather than in leaps.
  { longest: 40 },
)

function mark(name: string, on: boolean) {
  button(name).classList.toggle('active', on)
  button(name).ariaPressed = String(on)
}

function take(next: Tool) {
  tool = next
  for (const name of tools) mark(name, name === tool)
  canvas.style.cursor = tool === 'pen' ? 'crosshair' : ''
  invite()
}

function use(forces: Partial<Forces>) {
  world.use(forces)
  loop.start()
  const { gravityMode, newtonMode, watermode } = world.forces
  mark('apple', newtonMode)
  mark('water', watermode)
  button('gravity').disabled = newtonMode
  button('gravity').style.backgroundImage = `url(icons/gravity${gravityMode}.svg)`
}

function useTilt(next: boolean) {
  feelsTilt = next
  mark('sensor', feelsTilt)
}

function run(next: boolean) {
  running = next
  button('run').classList.toggle('running', running)
  button('run').title = l10n.get(running ? 'Pause' : 'Play')
}

function count() {
  canvas.ariaLabel = l10n.get('Shapes', { count: world.things.length })
  invite()
}

/** A hand shows how an empty world is filled. */
function invite() {
  firstStep.hidden = world.things.length > 0 || tool === 'pen' || tool === 'clear'
}

fit()
await startPage<unknown>({
  l10n,
  restore(saved) {
    const { placed, forces } = fromSaved(saved, world.room)
    for (const thing of placed) world.add(thing)
    use(forces)
  },
  save: () => toSaved(world),
  tour,
})
take(tool)
use({})
run(true)
count()
loop.start()

for (const name of tools) button(name).addEventListener('click', () => take(name))
button('run').addEventListener('click', () => run(!running))
button('gravity').addEventListener('click', () => {
  useTilt(false) // or it would take the new direction back at once
  use({ gravityMode: (world.forces.gravityMode + 1) % directions.length })
})
button('apple').addEventListener('click', () =>
  use({ newtonMode: !world.forces.newtonMode, watermode: false }),
)
button('water').addEventListener('click', () =>
  use({ watermode: !world.forces.watermode, newtonMode: false }),
)

button('sensor').disabled = !feelsTilt
useTilt(feelsTilt)
button('sensor').addEventListener('click', () => useTilt(!feelsTilt))
if (feelsTilt)
  watchAcceleration({ frequency: 10, referenceFrame: 'screen' }, ({ x = 0, y = 0 }) => {
    const gravityMode = tiltedTo({ x, y })
    if (feelsTilt && gravityMode !== null && gravityMode !== world.forces.gravityMode) use({ gravityMode })
  })

followPointer(canvas, {
  press(point) {
    loop.start()
    if (tool === 'pen') {
      making = { stroke: [point], colours: anyColours() }
      return
    }
    const thing = world.thingAt(point)
    if (tool === 'clear') {
      const near = thing ?? world.thingNear(point)
      if (near) world.remove(near)
    } else if (thing) world.hold(thing, point)
    else {
      const { shape, angle, sized } = makeShape(tool)
      const placed = { shape, angle, colours: anyColours(), restitution, place: point }
      making = { start: point, sized, thing: world.add(placed, { fixed: true }) }
    }
    count()
  },
  drag(point, way) {
    if (!making) return world.pull(point)
    if ('stroke' in making) {
      making.stroke.push(...way.filter(({ y }) => y > world.room.top))
      return
    }
    const { start, thing, sized } = making
    const pulled = { x: point.x - start.x, y: point.y - start.y }
    const size = Math.floor(Math.min(Math.hypot(pulled.x, pulled.y), largest()))
    if (size < trembling.finger) return
    const placed = { ...thing, shape: sized(size), place: start, angle: Math.atan2(pulled.y, pulled.x) }
    world.remove(thing)
    making = { ...making, thing: world.add(placed, { fixed: true }), isPulled: true }
  },
  release(_, cancelled) {
    world.letGo()
    if (making && 'stroke' in making) {
      const drawn = shapeFromStroke(making.stroke)
      if (drawn) world.add({ ...drawn, colours: making.colours, restitution, angle: 0 })
    } else if (making) {
      const { thing, isPulled } = making
      const { position, angle } = thing.body
      world.remove(thing)
      // A little to one side, or everything would stand in towers.
      const speed = Math.trunc(Math.random() * 10 - 5) / 100
      // The ball of the hand makes nothing.
      if (isPulled || !cancelled) world.add({ ...thing, place: position, angle }, { speed })
    }
    making = null
    surface.draw()
    count()
  },
})
