import { keepOpen, noteFailure } from '../journal/pending'
import { exportToJournal, type Export } from '../kit/journal'
import { notice } from '../notice'
import { MenuPalette, type MenuItem } from './menupalette'

/** A line of the palette, and how its document is made: that may take a while, or fail. */
export interface DocumentItem extends MenuItem {
  make(): Promise<Export>
}

/**
 * Puts a page's work into the journal as the document that is chosen, one at a time. `failed` is what the child reads
 * when it can't be made. Who stops meanwhile goes when it is there.
 */
export function documentPalette(
  button: HTMLElement,
  title: string,
  items: DocumentItem[],
  failed: string,
): MenuPalette {
  async function keep({ make }: DocumentItem) {
    if (button.ariaBusy === 'true') return
    button.ariaBusy = 'true'
    try {
      await exportToJournal(await make())
    } catch (error) {
      console.error('The document can’t be made:', error)
      notice(failed)
      noteFailure()
    } finally {
      button.ariaBusy = null
    }
  }
  return new MenuPalette(
    button,
    title,
    items.map((item) => ({ ...item, onPress: () => void keepOpen(keep(item), { slow: true }) })),
  )
}
