import { computed, ref, shallowRef } from 'vue'
import { useQuestion } from 'vorla-web/components/question'
import { addressOf, loadLibrary, loadVideos, type Library, type Video } from './library'
import {
  categoriesOf,
  choose,
  collectionOf,
  lastPageOf,
  markFavorite,
  nothingYet,
  pageCount,
  pagesOf,
  rememberTime,
  remove,
  type Filter,
  type Watching,
} from './watching'

export interface CinemaOptions {
  /** The ending of the films. */
  videoType: 'mp4' | 'ogv'
  language(): string
  /** Finds libraries for a child who has none yet, unless somebody else brings them. */
  findLibraries?(): Promise<Library[]>
}

export type Cinema = ReturnType<typeof openCinema>

/** What the child sees and does: a library on view, its films page by page, and one that plays. */
export function openCinema({ videoType, language, findLibraries }: CinemaOptions) {
  const watching = shallowRef<Watching>(nothingYet)
  const videos = shallowRef<Video[]>([])
  const { state, ask } = useQuestion()
  const choosing = ref(false)
  const playing = shallowRef<Video | null>(null)

  const filter = computed(() => watching.value.filter)
  const collection = computed(() => collectionOf(videos.value, filter.value, watching.value.favorites))
  /** A film that is no favourite any more may have been the last on its page. */
  const index = computed(() => Math.min(watching.value.currentindex, lastPageOf(collection.value.length)))

  const change = (more: Partial<Watching>) => (watching.value = { ...watching.value, ...more })

  const setFilter = (more: Partial<Filter>) =>
    change({ filter: { ...filter.value, ...more }, currentindex: 0 })

  function showLibraries() {
    const { libraries, library } = watching.value
    if (libraries?.length || !findLibraries) choosing.value = !choosing.value || !library
    else
      void ask('libraries', findLibraries(), (found) => {
        change({ libraries: found })
        choosing.value = true
      })
  }

  function showLibrary() {
    const { library } = watching.value
    if (!library) return
    videos.value = []
    void ask(`database of ${library.title}`, loadVideos(library, language()), (found) => {
      videos.value = found
      // It has another name in another language.
      const { category } = filter.value
      if (category && !found.some((video) => video.category === category)) setFilter({ category: '' })
    })
  }

  /** Goes on where the child was; without a library she chooses one. */
  function showAgain() {
    choosing.value = false
    if (watching.value.library) showLibrary()
    else showLibraries()
  }

  return {
    state,
    choosing,
    playing,
    filter,
    watching,
    /** Each with the film that names it first. */
    categories: computed(() => categoriesOf(videos.value)),
    onPage: computed(() => collection.value.slice(index.value, index.value + pageCount)),
    pages: computed(() => pagesOf(index.value, collection.value.length)),
    canTurn: (pages: number) =>
      index.value + pages * pageCount >= 0 && index.value + pages * pageCount < collection.value.length,

    imageOf: (video: Video) => addressOf(watching.value.library?.images ?? '', video),
    filmOf(video: Video) {
      const template = watching.value.library?.videos
      return template ? addressOf(`${template}.${videoType}`, video) : ''
    },

    open(restored: Watching = nothingYet) {
      watching.value = restored
      showAgain()
    },
    showAgain,
    showLibraries,

    chooseLibrary(library: Library) {
      watching.value = choose(watching.value, library)
      choosing.value = false
      showLibrary()
    },

    removeLibrary: (library: Library) => (watching.value = remove(watching.value, library)),

    /** False when there is none at this address. */
    async addLibrary(address: string): Promise<boolean> {
      const library = await loadLibrary(address).catch((error: unknown) => {
        console.warn(`Unable to load '${address}'`, error)
        return undefined
      })
      if (library === null) console.warn(`Incorrect format for library '${address}'`)
      if (library) change({ libraries: [...(watching.value.libraries ?? []), library] })
      return !!library
    },

    setFilter,

    turn: (pages: number) => change({ currentindex: index.value + pages * pageCount }),

    isFavorite: (video: Video) => watching.value.favorites.has(video.id),
    setFavorite: (video: Video, favorite: boolean) =>
      (watching.value = markFavorite(watching.value, video.id, favorite)),

    timeOf: (video: Video) => watching.value.readtimes.get(video.id) ?? 0,
    setTime: (video: Video, seconds: number) =>
      (watching.value = rememberTime(watching.value, video.id, seconds)),
  }
}
