import { byId, opening, searchText, type Feature } from './parts'
import { growRows, showRows, type Row } from './rows'

type Button = Pick<Feature, 'id' | 'title' | 'placeholder' | 'icon'>

/** A source with things of our own, which are found by their names. */
export function collection(button: Button, load: () => Row[] | Promise<Row[]>): Feature {
  let rows: Row[] = []
  let isActive = false

  function list() {
    const wanted = searchText().toLowerCase()
    showRows(rows.filter(({ text }) => text.toLowerCase().includes(wanted)))
  }

  async function fetchRows() {
    const here = opening()
    rows = await load()
    if (isActive && here === opening()) list()
  }

  const showFavorites = (shown: boolean) => (byId('favorite-button').hidden = !shown)

  return {
    ...button,
    beforeActivate() {
      isActive = true
      showFavorites(false) // they are entries of the journal
      rows = []
      showRows(rows)
      byId('journal-empty').hidden = true // nobody knows yet
      void fetchRows()
    },
    beforeUnactivate() {
      isActive = false
      showFavorites(true)
    },
    onFavorite() {},
    onScroll: growRows,
    onSearch: list,
    onCancelSearch: list,
  }
}
