import { defaultPair } from 'vorla-web/colors'
import { expect, it } from 'vitest'
import { createStickmanJoints, enforceJointDistances } from './figure'
import { givenTo } from './ids'
import { fromSaved, toSaved } from './saved'
import type { Stickman } from './scene'

const pose = enforceJointDistances(createStickmanJoints(100, 100))
const stickman = (id: string): Stickman => ({ id, frames: [pose, pose], current: 1, color: defaultPair })

it('gives all figures to the child who saves them, each with an id of its own', () => {
  const ids = ['N_1700_template_0', 'M_1800', '0', 'M_1900', 'N_1900']
  expect(givenTo('N', ids.map(stickman), 2000).map(({ id }) => id)).toEqual([
    'N_1700_template_0',
    'N_1800',
    'N_2000_2',
    'N_1900_3',
    'N_1900',
  ])
})

it('opens what it has saved', () => {
  const settings = { speed: 2.5, zoom: 2 }
  const saved = JSON.parse(JSON.stringify(toSaved([stickman('N_1'), stickman('N_2')], settings, 3)))
  expect(fromSaved(saved, defaultPair)).toEqual({
    ...settings,
    nextStickmanId: 3,
    scene: { stickmen: [stickman('N_1'), stickman('N_2')], selected: 'N_1' },
  })
  const crowd = Array.from({ length: 250 }, (_, number) => stickman(`N_${number}`))
  expect(fromSaved(toSaved(crowd, settings, 250), defaultPair).scene.stickmen).toEqual(crowd)
})

it('leaves out figures that can’t be read, and refuses what is no scene', () => {
  const baseFrames = {
    good: pose,
    short: pose.slice(1),
    endless: pose.map((joint) => ({ ...joint, x: null })),
  }
  const { scene, speed, zoom } = fromSaved({ baseFrames, currentFrameIndices: { good: 7 } }, defaultPair)
  expect(scene.stickmen.map(({ id, current }) => [id, current])).toEqual([['good', 0]])
  expect([speed, zoom]).toEqual([1, 1])
  expect(() => fromSaved('Hello', defaultPair)).toThrow()
})
