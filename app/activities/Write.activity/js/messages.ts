import { fields } from 'vorla-web/kit/checks'
import {
  isRange,
  readBeginning,
  readCursors,
  readSentChange,
  sentBeginning,
  sentChange,
  sentCursors,
  type Cursor,
  type Range,
} from 'vorla-web/richtext/messages'
import type { Beginning, SentChange } from 'vorla-web/richtext/sharedtext'

/** What the writers of a shared document tell each other. */
export type Content =
  | { action: 'init'; beginning: Beginning; cursors: Cursor[] }
  | { action: 'typing'; change: SentChange; range: Range | null }
  | { action: 'selection'; range: Range }

/** The form in which a content travels. */
export function packed(content: Content): object {
  switch (content.action) {
    case 'init':
      return {
        action: 'init',
        ...sentBeginning(content.beginning),
        allcursors: sentCursors(content.cursors),
      }
    case 'typing':
      return { action: 'typing', ...sentChange(content.change), range: content.range }
    case 'selection':
      return content
  }
}

/** What another child has sent, if a document can do something with it. */
export function unpacked(value: unknown): Content | null {
  const { action, range, allcursors } = fields(value)
  switch (action) {
    case 'init': {
      const beginning = readBeginning(value)
      return beginning && { action, beginning, cursors: readCursors(allcursors) }
    }
    case 'typing': {
      const change = readSentChange(value)
      return change && { action, change, range: null }
    }
    case 'selection':
      return isRange(range) ? { action, range } : null
    default:
      return null
  }
}
