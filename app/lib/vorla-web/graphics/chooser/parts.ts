import type { Entry } from '../../journal/types'
import type { Filter } from './filter'

/** A place to choose from: a button in the chooser's toolbar, and what its list shows. */
export interface Feature {
  /** Id of its button. */
  id: string
  /** A text, or "$" and the key of one of the chooser's own. */
  title: string
  placeholder?: string
  icon: string
  filters?: Filter[]
  beforeActivate(): void
  beforeUnactivate(): void
  onFavorite(): void
  onScroll(): void
  onSearch(): void
  onCancelSearch(): void
}

/** What a source may answer with; sources of a page's own may add members. */
export type Chosen = Partial<Entry> & { [member: string]: unknown }

/** The opening that is on view. What a source starts for one opening never ends in another. */
export interface Opening {
  finish(entry: Chosen | null): void
}

let current: Opening | null = null

export const opening = (): Opening | null => current
export const setOpening = (next: Opening | null): void => void (current = next)

/** Parts are looked up inside the chooser: pages have ids like "close-button" too. */
export const byId = (id: string): HTMLElement => document.querySelector<HTMLElement>(`.chooser #${id}`)!

export const searchText = (): string => (byId('search-text') as HTMLInputElement).value
