import type { Pair as Colours } from 'vorla-web/colors'
import { fields, isColour, isList, isText, isWhole, type Fields } from 'vorla-web/kit/checks'
import { isModel, type ModelKey } from './models'
import { readPaintList, readPaints, type Pair, type PaintList, type Paints } from './paints'
import { partOf, parts } from './parts'
import { usualSeat, type Seat } from './saved'

export type Player = [name: string, score: number, colours: Colours]

/** 0 paints, 1 shows all parts, 2 asks for them. */
export type Mode = 0 | 1 | 2

/** What the children of a shared page tell each other. A part is its place in the list of the body. */
export type News =
  /** Everything, for who has just come. */
  | { action: 'syncAllPaintData'; model: ModelKey; paints: Paints; seat: Seat }
  | { action: 'switchModel'; model: ModelKey }
  | { action: 'modeChange'; mode: Mode }
  | { action: 'init'; paint: PaintList; players: Player[] }
  | { action: 'paint'; model: ModelKey; pair: Pair }
  | { action: 'tourStart'; model: ModelKey; part: number }
  | { action: 'tourStep'; model: ModelKey; part: number; shown: number[] }
  | { action: 'tourStop'; model: ModelKey }
  | { action: 'startDoctor'; model: ModelKey; players: Player[] }
  | { action: 'nextQuestion'; part: number; shown: number[]; players: Player[] }
  | { action: 'answer'; part: number; name: string }
  | { action: 'scoreUpdate'; players: Player[] }

/** As it travels. */
export interface Parcel {
  action: string
  content: unknown
}

export const toParcel = (news: News): Parcel => ({ action: news.action, content: contentOf(news) })

function contentOf(news: News): unknown {
  switch (news.action) {
    case 'syncAllPaintData': {
      const { position, target, fov } = news.seat
      return {
        modelPaintData: news.paints,
        currentModel: news.model,
        cameraPosition: position,
        cameraTarget: target,
        cameraFov: fov,
      }
    }
    case 'switchModel':
      return news.model
    case 'modeChange':
      return news.mode
    case 'init':
      return [news.paint, news.players]
    case 'paint': {
      const [objectName, color] = news.pair
      const bodyPartName = partOf(news.model, objectName)?.name ?? objectName
      return { objectName, color, bodyPartName, modelName: news.model }
    }
    case 'tourStart':
      return {
        shownParts: [],
        currentIndex: news.part,
        modelName: news.model,
        bodyPartsData: parts[news.model],
      }
    case 'tourStep': {
      const { name, position, frontView = true, sideView = false } = parts[news.model][news.part]!
      return {
        index: news.part,
        partName: name,
        shownParts: news.shown,
        position,
        isFrontView: frontView,
        isSideView: sideView,
      }
    }
    case 'tourStop':
      return {
        modelName: news.model,
        cameraPosition: usualSeat.position,
        cameraTarget: usualSeat.target,
      }
    case 'startDoctor':
      return { players: news.players, modelName: news.model, bodyPartsData: parts[news.model] }
    case 'nextQuestion':
      return { questionIndex: news.part, players: news.players, shownParts: news.shown }
    case 'answer':
      return { correctIndex: news.part, userName: news.name }
    case 'scoreUpdate':
      return news.players
  }
}

/** Null for what no page can have sent. `model` is the body that it speaks of unless it names one. */
export function fromParcel({ action, content }: Fields, model: ModelKey): News | null {
  const all = fields(content)
  const named = isModel(all['modelName']) ? all['modelName'] : null
  const isPart = (value: unknown): value is number => isWhole(value, 0, parts[named ?? model].length - 1)
  const shown = (value: unknown) => (isList(value, 100, isPart) ? value : null)
  const players = (value: unknown) => (isList(value, 200, isPlayer) ? value : null)

  switch (action) {
    case 'syncAllPaintData':
      return isModel(all['currentModel'])
        ? { action, model: all['currentModel'], paints: readPaints(all['modelPaintData']), seat: usualSeat }
        : null
    case 'switchModel':
      return isModel(content) ? { action, model: content } : null
    case 'modeChange':
      return isMode(content) ? { action, mode: content } : null
    case 'init': {
      const [paint, who] = isList(content, 2) ? content : []
      return players(who) && { action, paint: readPaintList(paint), players: players(who)! }
    }
    case 'paint': {
      const { objectName, color } = all
      const isPaint = named && isText(objectName, 60) && partOf(named, objectName) && isColour(color)
      return isPaint ? { action, model: named, pair: [objectName, color] } : null
    }
    case 'tourStart':
      return named && isPart(all['currentIndex']) ? { action, model: named, part: all['currentIndex'] } : null
    case 'tourStep': {
      const done = shown(all['shownParts'])
      return done && isPart(all['index']) ? { action, model, part: all['index'], shown: done } : null
    }
    case 'tourStop':
      return { action, model }
    case 'startDoctor':
      return named && { action, model: named, players: players(all['players']) ?? [] }
    case 'nextQuestion': {
      const { questionIndex: part } = all
      const [done, who] = [shown(all['shownParts']), players(all['players'])]
      return done && who && isPart(part) ? { action, part, shown: done, players: who } : null
    }
    case 'answer': {
      const { correctIndex: part, userName: name } = all
      return isPart(part) && isText(name, 200) ? { action, part, name } : null
    }
    case 'scoreUpdate': {
      const who = players(content)
      return who && { action, players: who }
    }
    default:
      return null
  }
}

const isMode = (value: unknown): value is Mode => isWhole(value, 0, 2)

function isPlayer(value: unknown): value is Player {
  if (!isList(value, 3)) return false
  const { stroke, fill } = fields(value[2])
  return isText(value[0], 200) && isWhole(value[1], 0, 1e6) && isColour(stroke) && isColour(fill)
}
