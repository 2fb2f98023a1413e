import type { Pair } from '../colors'

export type Failure = -1 | Error | Event | { code: number }
export type Json = string | number | boolean | null | Json[] | { [key: string]: Json }

/** What an entry holds: mostly a text, else anything that JSON can write. */
export type JournalText = string | { [key: string]: Json } | Json[]

export interface Metadata {
  title?: string
  title_set_by_user?: '0' | '1'
  description?: string
  /** Bundle id of the activity that opens the entry, or "". */
  activity?: string
  activity_id?: string
  /** Last change, in milliseconds. */
  timestamp?: number
  creation_time?: number
  file_size?: number
  /** Length of the text in 16-bit units. */
  textsize?: number
  /** A new one with each text: two states of an entry that have the same one hold the same text. */
  text_id?: number
  buddy_name?: string
  buddy_color?: Pair
  mimetype?: string
  keep?: 0 | 1
  /** Like "3/12". */
  score?: string
  /** Whatever else somebody keeps with an entry stays as it is. */
  [key: string]: unknown
}

export interface Entry {
  objectId: string
  metadata: Metadata
  text: null | { link: string }
}
