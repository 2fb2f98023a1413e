import { defineComponent, onMounted, shallowRef, type PropType } from 'vue'
import * as LZString from 'lz-string'
import * as activityModule from '../activity/activity'
import { getDatastoreObject } from '../activity/activity'
import { create, type JournalText, type Metadata } from '../datastore'
import type { Filter } from '../graphics/journalchooser'
import { readEntry } from '../kit/journal'
import { keepSaving, openEntry, saveEntry } from '../kit/start'
import { pageOrder } from './page'

// State has the form that each activity gives it.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Loaded = (state: any, metadata: Metadata) => unknown

/** Opens and saves the journal entry of a component page, and reaches the others. */
export default defineComponent({
  name: 'VorlaJournal',
  inheritAttrs: false,
  props: {
    /** Gives the stored text as it is. */
    raw: Boolean,
    /** Gives the state to keep: with it, the page needs no handler of the stop button. */
    save: Function as PropType<() => unknown>,
    // A handler, not an event: it may take a while, or fail, before the state is on the screen.
    onJournalDataLoaded: [Function, Array] as PropType<Loaded | Loaded[]>,
  },
  emits: ['journal-load-error', 'journal-shared-instance', 'journal-new-instance'],
  setup(props, { emit }) {
    async function open() {
      await pageOrder.initialized
      await pageOrder.localized
      let delivered = false
      await openEntry<unknown>({
        form: props.raw ? 'raw' : 'compressed',
        async restore(state, metadata) {
          delivered = true
          const handlers = [props.onJournalDataLoaded ?? []].flat()
          await Promise.all(handlers.map((handler) => handler(state, metadata)))
        },
        fresh(why) {
          if (why === 'new') emit('journal-new-instance')
          else if (why === 'joining') emit('journal-shared-instance')
          else if (why === 'empty') emit('journal-load-error', null)
          else if (!delivered) emit('journal-load-error', new Error('The journal entry can’t be read'))
        },
      })
      if (props.save) keepSaving(props.save, 'compressed')
    }
    onMounted(open)

    return {
      activity: shallowRef(activityModule),
      compressor: shallowRef(LZString),

      async saveData(state: unknown, metadata?: Metadata): Promise<boolean> {
        const entry = getDatastoreObject()
        if (metadata) {
          await new Promise<void>((resolve) => entry.getMetadata(() => resolve()))
          entry.setMetadata(metadata)
        }
        return saveEntry(state, 'compressed')
      },

      /** The text of the entry that the user picks; never settles when she picks none. */
      insertFromJournal: (filters: Filter[]): Promise<JournalText> =>
        new Promise(
          (resolve) => void textFromJournal(filters).then((text) => text !== null && resolve(text)),
        ),

      /** Whether the new entry was stored. */
      createEntry: (text: JournalText, metadata: Metadata): Promise<boolean> =>
        new Promise((resolve) => create(metadata, (error) => resolve(error === null), text)),
    }
  },
  render: () => null,
})

async function textFromJournal(filters: Filter[]): Promise<JournalText | null> {
  const chooser = await import('../graphics/journalchooser')
  await new Promise((resolve) => setTimeout(resolve)) // the press that asks for it ends first
  const chosen = await chooser.open({ filters })
  const entry = chosen && (await readEntry(chosen.objectId))
  if (chosen && !entry) console.error('The chosen entry can’t be read')
  return entry && entry.text
}
