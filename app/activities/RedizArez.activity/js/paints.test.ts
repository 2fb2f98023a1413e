import { expect, it } from 'vitest'
import { colourOf, noPaints, pressed, put, type PaintList } from './paints'
import { fromSaved, toSaved, usualSeat } from './saved'

const black = 'rgb(0, 0, 0)'

it('paints a part with one press, and takes the paint off with the next', () => {
  let list: PaintList = []
  for (const mesh of ['head', 'neck', 'head']) list = put(list, pressed(list, mesh, black))
  expect(list).toEqual([
    ['neck', black],
    ['head', '#ffffff'],
  ])
  expect(['neck', 'head', 'nose'].map((mesh) => colourOf(list, mesh))).toEqual([black, null, null])
})

it('opens again what was painted, black too, from where the child looked', () => {
  const seat = { position: { x: 1, y: 2, z: 9 }, target: { x: 0, y: 1, z: 0 }, fov: 29 }
  const work = {
    model: 'organs',
    paints: { ...noPaints, organs: [['heart', black]], body: [['head', '#12AB34']] },
    seat,
  } as const
  expect(fromSaved(JSON.parse(JSON.stringify(toSaved(work as never))))).toEqual(work)
})

it('opens what older pages have stored, and leaves out what is no paint', () => {
  const old = [['head', '#ff0000'], ['neck', 'url(x)'], 7, ['head', 'rgb(1, 2, 3)']]
  expect(fromSaved(old)).toEqual({
    model: 'body',
    paints: { ...noPaints, body: [['head', 'rgb(1, 2, 3)']] },
    seat: usualSeat,
  })
  expect(fromSaved({ modelName: 'skeleton', partsColored: [['skull', black]], cameraFov: 'x' })).toEqual({
    model: 'skeleton',
    paints: { ...noPaints, skeleton: [['skull', black]] },
    seat: usualSeat,
  })
  expect(() => fromSaved({ modelName: 'robot' })).toThrow()
})
