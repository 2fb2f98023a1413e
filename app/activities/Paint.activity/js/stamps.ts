import { recolour } from 'vorla-web/graphics/icon'
import { base64 } from 'vorla-web/kit/base64'
import { loadText } from 'vorla-web/kit/files'
import { imageOf } from './surface'

export interface Stamp {
  /** The file's path; "{platform}" stands for the kind of web view. */
  stampBase: string
  proportionnal: boolean
}

export interface Colours {
  fill: string
  stroke: string
}

export const stamps: Stamp[] = ['heart', 'star', 'square', 'circle', 'triangle', 'flower'].map((name) => ({
  stampBase: `stamps/${name}-{platform}.svg`,
  proportionnal: name !== 'square',
}))

const platform = () => (/Gecko\/\d/.test(navigator.userAgent) ? 'gecko' : 'webkit')

export const stampFile = ({ stampBase }: Pick<Stamp, 'stampBase'>) =>
  stampBase.replace('{platform}', platform())

/** The stamp in its colours, ready to be drawn; it fills whatever box it is given. */
export async function stampImage(
  stamp: Pick<Stamp, 'stampBase'>,
  colours: Colours,
): Promise<HTMLImageElement> {
  const drawing = changeColors(await loadText(stampFile(stamp)), colours.fill, colours.stroke)
  const stretching = drawing.replace('<svg ', '<svg preserveAspectRatio="none" ')
  return imageOf(`data:image/svg+xml;base64,${base64(stretching)}`)
}

const changeColors = (drawing: string, fill: string, stroke: string): string =>
  recolour(drawing, stroke, fill)
