import { fields, isNumber, storedItems } from 'vorla-web/kit/checks'
import { isModel, type ModelKey } from './models'
import { isPair, noPaints, readPaintList, readPaints, type PaintList, type Paints } from './paints'

export interface Place {
  x: number
  y: number
  z: number
}

/** From where a child looks at the body. */
export interface Seat {
  position: Place
  target: Place
  /** From top to bottom, in degrees. */
  fov: number
}

export const usualSeat: Seat = { position: { x: 0, y: 10, z: 20 }, target: { x: 0, y: 0, z: 0 }, fov: 45 }

export interface Work {
  model: ModelKey
  paints: Paints
  seat: Seat
}

/** What the journal keeps. */
export interface Saved {
  modelName: ModelKey
  modelPaintData: Paints
  partsColored: PaintList
  cameraPosition: Place
  cameraTarget: Place
  cameraFov: number
}

export const toSaved = ({ model, paints, seat }: Work): Saved => ({
  modelName: model,
  modelPaintData: paints,
  partsColored: paints[model],
  cameraPosition: seat.position,
  cameraTarget: seat.target,
  cameraFov: seat.fov,
})

/** Old entries hold nothing but the paint of the first body. Throws when it is neither. */
export function fromSaved(saved: unknown): Work {
  const { modelName, modelPaintData, partsColored, cameraPosition, cameraTarget, cameraFov } = fields(saved)
  if (Array.isArray(saved)) {
    const body = readPaintList(storedItems(saved, (pair) => (isPair(pair) ? pair : null)))
    return { model: 'body', paints: { ...noPaints, body }, seat: usualSeat }
  }
  if (!isModel(modelName)) throw new Error('There is no body in it')
  const paints = readPaints(modelPaintData)
  const current = paints[modelName].length > 0 ? paints[modelName] : readPaintList(partsColored)
  const seat = {
    position: isPlace(cameraPosition) ? cameraPosition : usualSeat.position,
    target: isPlace(cameraTarget) ? cameraTarget : usualSeat.target,
    fov: isNumber(cameraFov, 1, 120) ? cameraFov : usualSeat.fov,
  }
  return { model: modelName, paints: { ...paints, [modelName]: current }, seat }
}

function isPlace(value: unknown): value is Place {
  const { x, y, z } = fields(value)
  return [x, y, z].every((part) => isNumber(part, -1000, 1000))
}
