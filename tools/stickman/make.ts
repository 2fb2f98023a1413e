/**
 * Writes the ready-made animations of Stickman and the small moving pictures that stand for them:
 *
 *   npx tsx tools/stickman/make.ts
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import gifenc from 'gifenc'
import {
  at,
  boneLengths,
  jointNames,
  limbs,
  type Joint,
  type JointName,
} from '../../app/activities/Stickman.activity/js/skeleton'
import { moves, type Stance } from './moves'

const folder = resolve(import.meta.dirname, '../../app/activities/Stickman.activity')
/**
 * Each move needs an entry, since its GIF takes its name from here.
 */
const previews = { run: 'running', boxing: 'boxing', dance1: 'dance1', dance2: 'dance2' }
const ground = 180

const short = (value: number) => Math.round(value * 1000) / 1000

/** Bones that point up when their angle is 0. */
const trunk = ['middle', 'body', 'head']

function poseOf({ back, leftArm, rightArm, leftLeg, rightLeg, jump = 0, aside = 0 }: Stance): Joint[] {
  const angles: Partial<Record<JointName, number>> = {
    middle: back[0],
    body: back[1],
    head: back[2],
    leftElbow: leftArm[0],
    leftHand: leftArm[1],
    rightElbow: rightArm[0],
    rightHand: rightArm[1],
    leftKnee: leftLeg[0],
    leftFoot: leftLeg[1],
    rightKnee: rightLeg[0],
    rightFoot: rightLeg[1],
  }
  // The hips start at height 0, because their real height is known only once both feet are placed.
  const places = { hips: { x: 100 + aside, y: 0 } } as Record<JointName, { x: number; y: number }>
  // A bone starts where its parent ended, so `boneLengths` has to list parents before children.
  for (const [parent, child, length] of boneLengths) {
    const angle = (angles[child]! * Math.PI) / 180
    // The screen's y grows downwards: at angle 0 a trunk bone of 20 changes y by -20 and a leg
    // bone by +20, while at 90 both go 20 to the right.
    const down = trunk.includes(child) ? -1 : 1
    const { x, y } = places[parent]
    places[child] = { x: x + length * Math.sin(angle), y: y + down * length * Math.cos(angle) }
  }
  // The larger y is the lower foot. With feet at 70 and 64 and a jump of 6, everything moves by
  // 104, which puts the lower foot at 174, 6 above the ground.
  const up = ground - jump - Math.max(places.leftFoot.y, places.rightFoot.y)
  return jointNames.map((name) => ({ x: short(places[name].x), y: short(places[name].y + up), name }))
}

/** Like an entry that was exported from the journal. */
function template(name: string, poses: Joint[][]): string {
  // Without the first pose, `index` points at the pose before: step 0 leads from pose 0 to pose 1.
  // Joints are matched by position, which works because `poseOf` keeps the order of `jointNames`.
  const steps = poses.slice(1).map((pose, index) =>
    pose.map(({ x, y, name }, joint) => {
      const before = poses[index]![joint]!
      return { dx: short(x - before.x), dy: short(y - before.y), name }
    }),
  )
  const text = {
    baseFrames: { [name]: poses[0] },
    deltaFrames: { [name]: steps },
    currentFrameIndices: { [name]: 0 },
  }
  const metadata = { title: name, activity: 'org.kestwold.Stickman' }
  // The frames are JSON inside a JSON string, so a reader has to parse `text` a second time.
  return `${JSON.stringify({ metadata, text: JSON.stringify(text) }, null, 2)}\n`
}

function drawing(pose: Joint[]): string {
  const place = (name: JointName) => `${pose[at[name]]!.x},${pose[at[name]]!.y}`
  const lines = limbs.map((limb) => `<polyline points="${limb.map(place).join(' ')}"/>`).join('')
  const { x, y } = pose[at.head]!
  // The view runs from -12 to 188, which leaves room below the ground at 180 for half the line's
  // width, 6.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 -12 200 200">
    <rect y="-12" width="200" height="200" fill="#fff"/>
    <g fill="none" stroke="#000" stroke-width="12" stroke-linecap="round" stroke-linejoin="round">${lines}</g>
    <circle cx="${x}" cy="${y}" r="17"/></svg>`
}

/** A little quicker than on the canvas: a glance has to be enough. */
const delay = 160

function preview(poses: Joint[][]): Uint8Array {
  const gif = gifenc.GIFEncoder()
  // Sixteen greys from 0 to 255 in steps of 17 cover black, white and the smoothed edges between,
  // so all frames share one palette.
  const grey = Array.from({ length: 16 }, (_, step) => [step * 17, step * 17, step * 17])
  for (const pose of poses) {
    const { pixels, width, height } = new Resvg(drawing(pose)).render()
    gif.writeFrame(gifenc.applyPalette(pixels, grey), width, height, { palette: grey, delay })
  }
  gif.finish()
  return gif.bytes()
}

mkdirSync(`${folder}/icons/template-preview`, { recursive: true })
mkdirSync(`${folder}/js/templates`, { recursive: true })
for (const [name, stances] of Object.entries(moves)) {
  const poses = stances.map(poseOf)
  writeFileSync(`${folder}/js/templates/${name}.json`, template(name, poses))
  const file = `${folder}/icons/template-preview/${previews[name as keyof typeof previews]}.gif`
  writeFileSync(file, preview(poses))
}
