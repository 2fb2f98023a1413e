import { keepOpen, noteFailure } from '../journal/pending'
import { exportToJournal, type Export } from '../kit/journal'
import { notice } from '../notice'
import { MenuPalette, type MenuItem } from './menupalette'

/** A line of the palette, and how its document is made. */
export interface DocumentItem<Work = unknown> extends MenuItem {
  /** The work as it is at the press, as plain data. */
  read(): Work | Promise<Work>
  /** May take a while, or fail. */
  make(work: Work): Promise<Export>
}

/**
 * Puts a page's work into the journal as the documents that are chosen, one after the other. `failed` is what the
 * child reads when one can't be made. Who stops meanwhile goes when all are there.
 */
export function documentPalette(
  button: HTMLElement,
  title: string,
  items: DocumentItem[],
  failed: string,
): MenuPalette {
  /** Those that aren't there yet: who presses again meanwhile, and has changed nothing, wants one. */
  const asked = new Set<string>()
  let last: Promise<unknown> = Promise.resolve()

  async function keep({ id, read, make }: DocumentItem) {
    let document = id
    try {
      const work = await read()
      document += JSON.stringify(work)
      if (asked.has(document)) return
      asked.add(document)
      button.ariaBusy = 'true'
      const made = last.then(() => make(work))
      last = made.catch(() => {})
      await exportToJournal(await made)
    } catch (error) {
      console.error('The document can’t be made:', error)
      notice(failed)
      noteFailure()
    }
    asked.delete(document)
    if (asked.size === 0) button.ariaBusy = null
  }
  return new MenuPalette(
    button,
    title,
    items.map((item) => ({ ...item, onPress: () => void keepOpen(keep(item), { slow: true }) })),
  )
}
