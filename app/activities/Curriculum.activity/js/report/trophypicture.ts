import type { Pair } from 'vorla-web/colors'
import { loadPicture } from 'vorla-web/kit/files'
import { paperPicture, type PaperPicture } from 'vorla-web/kit/paper'
import type { Reward } from '../rewards'
import { trophy } from '../trophies'

const side = 200

/** A trophy with what stands on it, in one picture. */
export async function trophyPicture(info: Reward['info'], colors: Pair): Promise<PaperPicture | null> {
  const [cup, icon] = await Promise.all([trophy(colors).then(loadPicture), loadPicture(`icons/${info.icon}`)])
  const canvas = Object.assign(document.createElement('canvas'), { width: side, height: side })
  const context = canvas.getContext('2d')!
  if (cup) context.drawImage(cup, 0, 0, side, side)
  if (icon) context.drawImage(icon, side * 0.42, side * 0.31, side * 0.16, side * 0.16)
  context.font = `bold ${side * 0.13}px Arial, sans-serif`
  context.textAlign = 'center'
  context.lineJoin = 'round'
  context.lineWidth = side * 0.04
  context.strokeStyle = colors.stroke // some cups are as bright as the words
  context.strokeText(info.text, side / 2, side * 0.27)
  context.fillStyle = 'white'
  context.fillText(info.text, side / 2, side * 0.27)
  return paperPicture(canvas.toDataURL('image/png'))
}
