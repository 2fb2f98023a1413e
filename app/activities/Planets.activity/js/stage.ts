import { Stage } from 'vorla-web/kit/stage'

/** The globe and the row take turns on it: a browser has few places for pictures in three dimensions. */
export const stage = new Stage(document.createElement('canvas'))
stage.canvas.id = 'stage'
