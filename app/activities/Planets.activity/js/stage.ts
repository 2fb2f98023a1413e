import { trySolids } from 'vorla-web/kit/solids'
import { Stage } from 'vorla-web/kit/stage'

/** The globe and the row take turns on it: a browser has few places for pictures in three dimensions. */
export const stage = trySolids(() => new Stage(document.createElement('canvas')))
if (stage) stage.canvas.id = 'stage'
