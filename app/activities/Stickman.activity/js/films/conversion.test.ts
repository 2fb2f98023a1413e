import { expect, it } from 'vitest'
import { at, type Pose } from '../skeleton'
import { convertPoseToStickman } from './conversion'
import { isRepeat, parts, type Part, type Person } from './keypoints'

/** A person who stands in a picture, with her nose 200 above her hips; what isn't named can't be seen. */
const places: Partial<Record<Part, [x: number, y: number]>> = {
  nose: [250, 100],
  leftShoulder: [290, 150],
  rightShoulder: [210, 150],
  leftHip: [270, 300],
  rightHip: [230, 300],
  leftElbow: [340, 200],
  leftKnee: [275, 400],
}
const person = (unseen: Part[] = [], moved = 0) =>
  Object.fromEntries(
    parts.map((part) => {
      const [x, y] = places[part] ?? [0, 0]
      return [part, { x: x + moved, y, score: places[part] && !unseen.includes(part) ? 0.12 : 0 }]
    }),
  ) as Person

const place = { x: 200, y: 200 }
const joint = (pose: Pose | null, name: keyof typeof at) => {
  const { x, y } = pose![at[name]]!
  return [Math.round(x), Math.round(y)]
}

it('makes a figure of a person, with what can’t be seen as it usually is', () => {
  const figure = convertPoseToStickman(person(), place)
  expect(joint(figure, 'head')).toEqual([200, 120])
  expect(joint(figure, 'body')).toEqual([200, 140])
  expect(joint(figure, 'leftElbow')).toEqual([236, 160])
  expect(joint(figure, 'leftKnee')).toEqual([185, 255]) // a knee must be seen more surely than an elbow
  expect(joint(figure, 'rightHand')).toEqual([240, 195])
})

it('needs a nose and hips, but no shoulders', () => {
  expect(convertPoseToStickman(person(['nose']), place)).toBeNull()
  expect(convertPoseToStickman(person(['leftHip', 'rightHip']), place)).toBeNull()
  expect(joint(convertPoseToStickman(person(['leftShoulder', 'rightShoulder']), place), 'body')).toEqual([
    200, 152,
  ])
})

it('knows when nobody has moved', () => {
  expect(isRepeat(person([], 7), person())).toBe(true)
  expect(isRepeat(person([], 9), person())).toBe(false)
  expect(isRepeat(person(['nose', 'leftHip', 'rightHip']), person())).toBe(false)
})
