import { oneOf, type Chance } from 'vorla-web/kit/chance'

/** The keys of the words that everybody finds; each language has its own for them. */
export const wordsArr = [
  ...['Yes', 'Thanks', 'favor', 'Day', 'Afternoon', 'Night', 'Goodbye', 'Woman', 'Museum', 'Bank'],
  ...['Hospital', 'Pharmacy', 'Store', 'restaurant', 'Church', 'WC', 'Beach', 'Street', 'Pool', 'Omnibus'],
  ...['Airport', 'Train', 'Taxi', 'Car', 'Parking', 'Match', 'Arrival', 'Money', 'Coins', 'Rate'],
  ...['Receipt', 'expensive', 'Cheap', 'Open', 'Closed', 'Postcard', 'Stamps', 'Spring', 'Summer', 'Autumn'],
  ...['Winter', 'Coffee', 'Dinner', 'Account', 'Napkin', 'Cup', 'Dish', 'Fork', 'Knife', 'Spoon'],
  ...['Table', 'Chair', 'Left', 'Right', 'Front', 'Up', 'Low', 'Far', 'Near'],
]

/** The word of a round, in capitals. */
export const drawWord = (words: readonly string[], chance: Chance = Math.random): string =>
  oneOf(words, chance).normalize().toUpperCase()

/** The list of words while a child changes it. */
export interface WordList {
  readonly words: readonly string[]
  readonly typed: string
  /** The word whose line is being written anew. */
  readonly edited: string | null
}

export const listOf = (words: readonly string[]): WordList => ({ words, typed: '', edited: null })

/** Capitals or not makes no difference. */
const same = (word: string) => word.normalize().toUpperCase()

/** Those that begin with what is typed. */
export const shown = ({ words, typed }: WordList): readonly string[] =>
  words.filter((word) => same(word).startsWith(same(typed.trim())))

/** The newest word stands first; one that is there already isn't added again. */
export function add(list: WordList): WordList {
  const word = list.typed.trim()
  const isNew = word && !list.words.some((other) => same(other) === same(word))
  return isNew ? listOf([word, ...list.words]) : list
}

export const remove = (list: WordList, word: string): WordList => ({
  ...list,
  words: list.words.filter((other) => other !== word),
})

export const edit = (list: WordList, word: string): WordList => ({ ...list, typed: word, edited: word })

/** Puts what is typed in the place of the edited word. */
export function replace(list: WordList): WordList {
  const word = list.typed.trim()
  const place = list.words.indexOf(list.edited ?? '')
  return word ? listOf(list.words.map((other, number) => (number === place ? word : other))) : list
}
