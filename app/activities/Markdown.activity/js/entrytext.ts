import type { JournalText } from 'vorla-web/datastore'
import { fields } from 'vorla-web/kit/checks'
import { unpack } from 'vorla-web/kit/packing'

/** The text that a journal entry holds, written here or elsewhere; null for pictures, games and the like. */
export function textIn(stored: JournalText | null): string | null {
  if (!stored) return null
  const state = typeof stored === 'string' ? fromJson(stored) : stored
  if (typeof state === 'string') return state
  if (typeof stored !== 'string' || typeof state === 'object') return writtenIn(state)
  const isPacked = fromJson(unpack(stored)) !== undefined
  return isPacked || stored.startsWith('data:') ? null : stored
}

/** What stands in a document of Write, without its pictures. */
function writtenIn(document: unknown): string | null {
  const steps = fields(document)['ops']
  if (!Array.isArray(steps)) return null
  const runs = steps.map((step) => fields(step)['insert']).filter((run) => typeof run === 'string')
  return runs.join('').trim() || null
}

function fromJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
