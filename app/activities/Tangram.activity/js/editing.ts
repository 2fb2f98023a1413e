import { shallowRef, watch } from 'vue'
import {
  figuresIn,
  removeCategory,
  removeFigure,
  renameCategory,
  storeFigure,
  withCategory,
} from './collection'
import { figureIn, laidOut, type Draft } from './draft'
import type { usePlay } from './play'
import { readPuzzle } from './puzzles'
import { randomFigure } from './randomfigure'

/** How a teacher changes the figures and their categories. */
export function useEditing({ collection, screen, chooseCategory, showList }: ReturnType<typeof usePlay>) {
  const draft = shallowRef<Draft | null>(null)
  /** The category that gets another name; null while a new one is named. */
  const renamed = shallowRef<string | null>(null)

  function store() {
    const { id, name, category, pieces } = draft.value!
    const figure = figureIn(pieces)
    if (!figure || !name) return
    const stored = storeFigure(collection.value, category, { id, name, figure }, Date.now())
    collection.value = stored.collection
    draft.value = { ...draft.value!, id: stored.id }
  }

  // Wherever she goes from there, and when the last piece has come to rest. What is no figure yet leaves the
  // stored one as it was.
  watch(screen, (_, before) => before === 'setting-editor' && store(), { flush: 'post' })

  return {
    draft,
    renamed,

    /** It is in its category from the beginning: closing the window loses nothing. */
    newFigure(name: string) {
      const pieces = laidOut(randomFigure())
      draft.value = { id: null, name, category: collection.value.current, pieces }
      store()
      screen.value = 'setting-editor'
    },
    editFigure(id: string) {
      const { name, targetTans } = figuresIn(collection.value).find((figure) => figure.id === id)!
      const figure = readPuzzle(name, targetTans)?.figure
      if (!figure) return
      draft.value = { id, name, category: collection.value.current, pieces: laidOut(figure) }
      screen.value = 'setting-editor'
    },
    deleteFigure(id: string) {
      collection.value = removeFigure(collection.value, id)
    },

    nameCategory(old: string | null) {
      renamed.value = old
      screen.value = 'categoryForm'
    },
    confirmCategory(title: string) {
      collection.value =
        renamed.value === null
          ? withCategory(collection.value, title)
          : renameCategory(collection.value, renamed.value, title)
      chooseCategory(title)
      showList()
    },
    deleteCategory() {
      collection.value = removeCategory(collection.value, collection.value.current)
    },
  }
}
