/**
 * Turns one line of words per theme into the collections and into one flat, sorted list of sound
 * names. File paths are then built from these names, so renaming a word here means renaming its
 * recording and both of its pictures.
 */
const themes = {
  animals: 'bird cat chiken cow cricket dog duck duck2 frogs horse ounk sheep',
  concret:
    'alarm bottle bubbles byke camera car carhorn clang cling crash diceinst door plane slap water zap',
  keyboard: 'clavinet harmonium harpsichord piano rhodes',
  people: 'armbone babylaugh babyuhoh hey laugh ow voix',
  percussions: 'chimes clang2 fingercymbals gam kalimba marimba templebell triangle',
  strings: 'acguit banjo basse basse2 cello guit guit2 guitmute guitshort koto mando sitar ukulele violin',
  winds:
    'au_pipes clarinette didjeridu flugel flute foghorn harmonica ocarina saxo saxsoprano shenai trumpet tuba',
}

export interface Collection {
  name: string
  content: readonly string[]
}

const themed: Collection[] = Object.entries(themes).map(([name, sounds]) => ({
  name,
  content: sounds.split(' '),
}))

/** The names of all sounds. They name their files too, and stand in journals. */
export const database: readonly string[] = [...themed.flatMap(({ content }) => content), 'sarangi'].sort()

/**
 * "all" comes first and shares the `database` list. It alone holds "sarangi", which belongs to no
 * theme: 75 themed names and this one make 76.
 */
export const collections: readonly Collection[] = [{ name: 'all', content: database }, ...themed]

/** The picture of a sound or a collection. */
export const picture = (name: string, selected: boolean) =>
  `images/database/${name}${selected ? 'sel' : ''}.png`
