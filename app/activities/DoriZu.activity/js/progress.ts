import { reactive } from 'vue'
import { isList } from 'vorla-web/kit/checks'
import { missions } from './missions'

export const progress = reactive({
  /** The mission on the home screen. */
  chosen: 0,
  /** Which missions were won: what the journal keeps. */
  completed: missions.map(() => false),
})

/** To the next mission, or back; after the last comes the first. */
export function choose(step: 1 | -1): void {
  progress.chosen = (progress.chosen + step + missions.length) % missions.length
}

export function fromSaved(saved: unknown): boolean[] {
  if (!isList(saved, missions.length) || saved.length < missions.length)
    throw new Error('This isn’t a list of all missions')
  return saved.map((won) => won === true)
}

/** As the journal shows it, such as "3/12". */
export const scoreOf = (completed: readonly boolean[]): string =>
  `${completed.filter(Boolean).length}/${completed.length}`
