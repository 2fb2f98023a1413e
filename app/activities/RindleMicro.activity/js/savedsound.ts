import { isRecord } from 'vorla-web/kit/checks'
import { database } from './sounds'

export type Mode = 'instruments' | 'piano' | 'simon'

export interface State {
  mode: Mode
  /** What the piano and the memory game are played with. */
  currentPianoMode: string
  currentSimonMode: string
}

/** What the journal keeps. */
export interface Saved {
  piano: boolean
  currentPianoMode: string
  simon: boolean
  currentSimonMode: string
}

export const toSaved = ({ mode, currentPianoMode, currentSimonMode }: State): Saved => ({
  piano: mode === 'piano',
  currentPianoMode,
  simon: mode === 'simon',
  currentSimonMode,
})

export function fromSaved(saved: unknown): State {
  if (!isRecord(saved)) throw new Error('Not from here')
  const { piano, simon, currentPianoMode, currentSimonMode } = saved
  return {
    mode: piano === true ? 'piano' : simon === true ? 'simon' : 'instruments',
    currentPianoMode: known(currentPianoMode),
    currentSimonMode: known(currentSimonMode),
  }
}

/** Names become addresses. */
const known = (name: unknown): string => database.find((sound) => sound === name) ?? 'piano'
