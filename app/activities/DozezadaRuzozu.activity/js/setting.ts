import { fields, isList, isPicture, storedFields } from 'vorla-web/kit/checks'
import { modes, readFraction, type Fraction, type Mode } from './fraction'

export const balls = ['soccerball', 'basketball', 'beachball', 'feather', 'rugbyball', 'bowlingball'] as const
export type BallName = (typeof balls)[number]

export const backgrounds = {
  grass: 'images/grass_background.png',
  clouds: 'images/feather_background.png',
  wood: 'images/parquet_background.png',
  sand: 'images/beach_background.png',
} as const
export type BackgroundName = keyof typeof backgrounds

export const nameOfBackground = (backgroundSrc: string): BackgroundName | undefined =>
  (Object.keys(backgrounds) as BackgroundName[]).find((name) => inStyle(backgrounds[name]) === backgroundSrc)

/** Where each ball is at home. */
export const homes: Record<BallName, BackgroundName> = {
  soccerball: 'grass',
  rugbyball: 'grass',
  basketball: 'wood',
  bowlingball: 'wood',
  feather: 'clouds',
  beachball: 'sand',
}

export const addressOf = (ball: BallName): string => `images/${ball}.svg`
export const inStyle = (address: string): string => `url(${address})`

/** How the child has set the game up. Ball and background are the activity's, or pictures of her own. */
export interface Setting {
  readonly userFractions: readonly Fraction[]
  readonly ballSrc: string
  readonly backgroundSrc: string
  readonly backgroundSize: 'cover' | 'contain'
  readonly mode: Mode
}

export const newSetting: Setting = {
  userFractions: [],
  ballSrc: addressOf('soccerball'),
  backgroundSrc: inStyle(backgrounds.grass),
  backgroundSize: 'cover',
  mode: 'fractions',
}

/** What the journal keeps: numbers are texts there. */
export interface SavedSetting extends Omit<Setting, 'userFractions'> {
  readonly userFractions: readonly { num: string; den: string }[]
}

export const toSaved = (setting: Setting): SavedSetting => ({
  ...setting,
  userFractions: setting.userFractions.map(({ num, den }) => ({ num: String(num), den: String(den) })),
})

export function fromSaved(saved: unknown): Setting {
  const { userFractions, ballSrc, backgroundSrc, backgroundSize, mode } = storedFields(saved)
  const own = isList(userFractions, 1000) ? userFractions : []
  return {
    userFractions: own.flatMap((fraction) => {
      const { num, den } = fields(fraction)
      return readFraction(String(num), String(den)) ?? []
    }),
    ballSrc: isBall(ballSrc) ? ballSrc : newSetting.ballSrc,
    backgroundSrc: isBackground(backgroundSrc) ? backgroundSrc : newSetting.backgroundSrc,
    backgroundSize: backgroundSize === 'contain' ? 'contain' : 'cover',
    mode: modes.find((known) => known === mode) ?? newSetting.mode,
  }
}

const isBall = (address: unknown): address is string =>
  isPicture(address) || balls.some((ball) => addressOf(ball) === address)

const isBackground = (value: unknown): value is string =>
  typeof value === 'string' &&
  (nameOfBackground(value) !== undefined || isPicture(/^url\((.*)\)$/.exec(value)?.[1]))
