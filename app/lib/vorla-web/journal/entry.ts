import { environment } from '../env'
import { beginWrite } from './pending'
import {
  author,
  copyOf,
  createUUID,
  metadataOfCopy,
  newTextId,
  readMetadata,
  removeMetadata,
  timeOfChange,
  writeMetadata,
} from './metadata'
import { indexedDB } from './database'
import type { Failure, JournalText, Metadata } from './types'

const titleKeys = ['title', 'title_set_by_user', 'description']

/**
 * - `unread`: the page was started with an entry that nobody has looked at yet. What the page sets now are
 *   defaults: they give way to the stored metadata.
 * - `closed`: the metadata are known, but the text on the disk may not be replaced yet.
 * - `open`: the stored state is on the screen. What the page saves replaces it, if it has changed.
 * - `refused`: the stored text can't be used. A new entry stands for it as soon as there is a text to keep.
 * - `free`: there is no older state to protect; every save writes.
 */
type State = 'unread' | 'closed' | 'open' | 'refused' | 'free'

type Saved = (error: -1 | null, metadata?: Metadata, text?: JournalText | null) => void

/**
 * One entry of the journal. Without an id it stands for the page's own entry: the one that the page
 * was started with, else a new one that its first save makes. The own entry's stored text is safe
 * until the page calls `accept`: until then texts are held back, so that nothing that a page does
 * before it has restored its state can replace that state. A text that has come from another tab or computer
 * since is safe too: the page's next one becomes a new entry beside it.
 */
export class DatastoreObject {
  /** Pages keep it in their components' state, where Vue would otherwise hide it behind a proxy. */
  readonly __v_skip = true
  objectId?: string
  newMetadata: Metadata = {}
  newDataAsText: JournalText | null = null
  /** The stored text can't be used: from now on this object stands for a new entry. */
  onReplaced?: () => void
  /** The first save of a new work has given it this id. */
  onBegun?: (objectId: string) => void
  /** Somebody is putting the stored state on the screen and will call `accept` or `refuse`. */
  restoring = false
  lastSaveFailed = false

  readonly #own: boolean
  #state: State
  #changed = new Set<string>()
  #textIsNew = false
  #delivered = false
  #saveHeld = false
  /** Which text the page has read or written last. */
  #knownText?: number

  constructor(objectId?: string) {
    this.#own = !objectId
    this.objectId = objectId || environment().objectId || undefined
    this.#state = this.#own && this.objectId ? 'unread' : 'free'
  }

  /** Whether the page saved a text, but never said that it had taken over the stored one. */
  get forgotten(): boolean {
    return this.#state === 'closed' && this.#delivered && this.#textIsNew && !this.restoring
  }

  setMetadata(metadata: Metadata): void {
    Object.assign(this.newMetadata, metadata)
    Object.keys(metadata).forEach((key) => this.#changed.add(key))
  }

  setDataAsText(text: JournalText): void {
    // An object may have changed inside; a text that is stored already needs no second write.
    if (!this.#textIsNew && typeof text === 'string' && text === this.newDataAsText) return
    this.newDataAsText = text
    this.#textIsNew = text !== null && text !== undefined
  }

  getMetadata(callback: (error: Failure | null, metadata: Metadata) => void): void {
    const stored = this.#read()
    if (stored) return queueMicrotask(() => callback(null, stored))
    if (!this.#own) return queueMicrotask(() => callback(-1, {}))
    const metadata = this.#metadataOfNew()
    queueMicrotask(() => callback(null, metadata))
  }

  loadAsText(
    callback: (error: Failure | null, metadata: Metadata | null, text: JournalText | null) => void,
  ): void {
    const wasClosed = this.#isClosed
    const { objectId } = this
    const stored = this.#read()
    if (!stored || !objectId) {
      const missing = !this.#own || wasClosed
      const metadata = this.#metadataOfNew()
      return queueMicrotask(() => (missing ? callback(-1, null, null) : callback(null, metadata, null)))
    }
    this.#knownText = stored.text_id
    indexedDB.getValue(objectId, (error, found) => {
      const text = found ?? null
      const lost = text === null && (stored.textsize ?? 0) > 0
      if (error || lost) {
        this.refuse(error ?? 'The text of the entry is missing')
        return callback(-1, null, null)
      }
      if (!this.#textIsNew) this.newDataAsText = text
      if (this.#isClosed && (text === null || text === '')) this.#become('open')
      this.#delivered = true
      callback(null, stored, text)
    })
  }

  save(callback?: Saved, keepStamps = false): void {
    const end = beginWrite()
    const report: Saved = (error, metadata, text = null) => {
      // Metadata that were stored say nothing about a text that was not.
      this.lastSaveFailed = error !== null || (this.lastSaveFailed && this.#textIsNew)
      try {
        callback?.(error, metadata, text)
      } finally {
        end()
      }
    }
    const reportLater: Saved = (...results) => queueMicrotask(() => report(...results))

    const stored = keepStamps && !this.#own ? storedMetadata(this.objectId) : this.#read()
    if (this.#state === 'closed') {
      this.#saveHeld = true
      const done = this.#saveChanges(titleKeys, stored!)
      return reportLater(done ? null : -1, this.newMetadata)
    }
    const unchanged = !this.#textIsNew && !this.#differences([...this.#changed], stored ?? {}).length
    if (this.#state === 'refused' ? !this.#textIsNew : this.#state === 'open' && unchanged) {
      return reportLater(null, this.newMetadata)
    }
    this.#write(stored, keepStamps, report, reportLater)
  }

  /** The stored state is on the screen: what the page saves from now on replaces it. */
  accept(): void {
    this.restoring = false
    if (this.#state === 'unread') this.#read()
    if (this.#state !== 'closed') return
    // What was held back belongs to the state that the page has just replaced.
    if (this.#textIsNew) this.newDataAsText = null
    this.#textIsNew = false
    this.#changed = new Set(titleKeys.filter((key) => this.#changed.has(key)))
    this.#saveHeld = false
    this.#become('open')
  }

  /** The stored text is unusable: it stays as it is, and this object stands for a new entry. */
  refuse(reason?: unknown): void {
    this.restoring = false
    if (!this.#isClosed) return
    console.error('The journal entry can’t be read:', reason)
    const { activityName, bundleId, activityId } = environment()
    const old = storedMetadata(this.objectId)
    const heir = old
      ? { title: old.title, title_set_by_user: old.title_set_by_user, activity: old.activity }
      : { title: activityName ?? '', activity: bundleId ?? '' }
    this.newMetadata = { ...heir, activity_id: activityId ?? '', ...this.#changes() }
    if (!this.#textIsNew) this.newDataAsText = null
    this.objectId = undefined
    this.#become('refused')
    this.onReplaced?.()
  }

  get #isClosed() {
    return this.#state === 'unread' || this.#state === 'closed'
  }

  /** From now on texts are stored: first the one that was held back. */
  #become(state: 'open' | 'refused') {
    this.#state = state
    if (this.#saveHeld) this.save()
    this.#saveHeld = false
  }

  /** The stored metadata; none when the entry isn't there (any more). */
  #read(): Metadata | null {
    const stored = storedMetadata(this.objectId)
    if (!stored && this.objectId && this.#own) {
      if (this.#isClosed) this.refuse('There is no such entry')
      else this.#startAnew()
    }
    if (!stored) return null
    if (this.#state === 'unread') {
      Object.keys(stored).forEach((key) => this.#changed.delete(key))
      this.#state = 'closed'
      this.#knownText = stored.text_id
    }
    this.newMetadata = { ...stored, ...this.#changes() }
    return stored
  }

  /** Somebody removed the entry while it is open. Its id may be known as removed elsewhere. */
  #startAnew() {
    this.objectId = undefined
    this.#state = 'free'
    this.#textIsNew = this.newDataAsText !== null
  }

  #metadataOfNew = (): Metadata => ({ creation_time: Date.now(), ...this.newMetadata })

  #changes = (): Metadata => Object.fromEntries([...this.#changed].map((key) => [key, this.newMetadata[key]]))

  #differences(keys: string[], stored: Metadata): string[] {
    const differs = (key: string) => JSON.stringify(this.newMetadata[key]) !== JSON.stringify(stored[key])
    return keys.filter((key) => this.#changed.has(key) && differs(key))
  }

  #saveChanges(keys: string[], stored: Metadata): boolean {
    const changed = this.#differences(keys, stored)
    if (!changed.length) return true
    const changes = Object.fromEntries(changed.map((key) => [key, this.newMetadata[key]]))
    return writeMetadata(this.objectId!, { ...stored, ...changes, ...stamps(stored) })
  }

  /** The text of these metadata could not be stored: the older one is still there. */
  #takeBack(objectId: string, { text_id }: Metadata, before: Metadata | null, keepStamps: boolean) {
    const current = storedMetadata(objectId)
    if (!current || current.text_id !== text_id) return
    if (!keepStamps) {
      this.#knownText = before?.text_id
      writeMetadata(objectId, { ...current, textsize: before?.textsize ?? 0, text_id: before?.text_id })
    } else if (before) writeMetadata(objectId, before)
    else removeMetadata(objectId)
  }

  #write(stored: Metadata | null, keepStamps: boolean, report: Saved, reportLater: Saved) {
    const now = Date.now()
    const text = this.#textIsNew ? copyOf(this.newDataAsText!) : null
    if (text && !text.ok) return reportLater(-1)
    const isBeside = this.#own && !!text && !!stored && stored.text_id !== this.#knownText
    const isNew = !this.objectId || isBeside
    const first = isNew || (!stored && !keepStamps)
    const metadata: Metadata = {
      ...(first && { creation_time: now, timestamp: now, file_size: 0 }),
      ...(isBeside ? metadataOfCopy(this.newMetadata) : this.newMetadata),
      ...(!keepStamps && {
        ...stamps(stored),
        ...(text && { textsize: text.size, text_id: newTextId() }),
      }),
    }
    const objectId = isNew ? createUUID() : this.objectId!
    if (!writeMetadata(objectId, metadata, { fromServer: keepStamps })) return reportLater(-1)
    this.objectId = objectId
    if (isNew) this.onBegun?.(objectId)
    this.newMetadata = metadata
    this.#changed.clear()
    if (this.#state === 'refused') this.#state = 'free'
    if (!text) return reportLater(null, metadata)

    this.#textIsNew = false
    this.#knownText = metadata.text_id
    const written = (error: Failure | null) => {
      if (!error) return report(null, metadata, text.value)
      this.#textIsNew = true
      this.#takeBack(objectId, metadata, isNew ? null : stored, keepStamps)
      report(-1)
    }
    indexedDB.setValue(objectId, text.value, written, { isElsewhere: keepStamps })
  }
}

const storedMetadata = (objectId?: string): Metadata | null => (objectId ? readMetadata(objectId) : null)

const stamps = (stored: Metadata | null): Metadata => ({ timestamp: timeOfChange(stored), ...author() })
