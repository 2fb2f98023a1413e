import { oneOf, shuffled, type Chance } from 'vorla-web/kit/chance'
import { alphabet, inCollection, startingWith, type Language, type Words } from './words'

/** The three ways to show a word. */
export type Side = 'picture' | 'word' | 'listen'

/** A word is shown in the first way, and is to be found among three that are shown in the other. */
export interface Game {
  from: Side
  to: Side
}

export const games: readonly Game[] = [
  { from: 'picture', to: 'word' },
  { from: 'picture', to: 'listen' },
  { from: 'word', to: 'picture' },
  { from: 'word', to: 'listen' },
  { from: 'listen', to: 'picture' },
  { from: 'listen', to: 'word' },
]

/** Where the number of a theme is asked for, these stand for the games that begin with each side. */
export const themeOf: Record<Side, number> = { picture: 5, word: 6, listen: 7 }

export const rightAnswersToWin = 4
const fewestWords = 3

/** The words that a child wants to play with, if not all. */
export type Filter = { letter: string } | { collection: number }

const wordsOf = (words: Words, language: Language, filter: Filter) =>
  'letter' in filter
    ? (startingWith(words, filter.letter, language) ?? [])
    : inCollection(words, filter.collection, language)

export const isEnough = (words: Words, language: Language, filter: Filter): boolean =>
  wordsOf(words, language, filter).length >= fewestWords

export interface Question {
  answer: number
  cards: number[]
}

export function ask(
  words: Words,
  language: Language,
  filter: Filter | null,
  chance: Chance = Math.random,
): Question {
  const drawn: number[] = []
  while (drawn.length < 3) drawn.push(draw(words, language, filter, drawn, chance))
  return { answer: drawn[0]!, cards: shuffled(drawn, chance) }
}

/** Without a filter each letter has the same chance, however many words it has. */
function draw(
  words: Words,
  language: Language,
  filter: Filter | null,
  drawn: readonly number[],
  chance: Chance,
): number {
  const pools = (filter ? [filter] : alphabet.map((letter) => ({ letter })))
    .map((pool) => wordsOf(words, language, pool).filter((entry) => !drawn.includes(entry)))
    .filter((pool) => pool.length > 0)
  return oneOf(oneOf(pools, chance), chance)
}

/** What the journal keeps of a game; the question is drawn anew. */
export interface Match {
  game: Game | null
  right: number
  filter: Filter | null
}

/** As the journal has it. The written side carries the number of its style: "6|3|letter1|listen|Abcd.Letter|b". */
export function matchText({ game, right, filter }: Match, style: number): string {
  const side = (side: Side) => (side === 'word' ? `letter${style}` : side)
  return [
    ...(game ? [themeOf[game.from], right, side(game.from), side(game.to)] : [-1, 0, '', '']),
    ...(!filter
      ? ['', '']
      : 'letter' in filter
        ? ['Abcd.Letter', filter.letter]
        : ['Abcd.Collection', filter.collection]),
  ].join('|')
}

export function readMatch(text: string, words: Words, language: Language): Match {
  const [theme, right, from = '', to = '', kind, of = ''] = text.split('|')
  const side = (name: string) => name.replace(/^letter\d$/, 'word')
  const game = games.find((game) => game.from === side(from) && game.to === side(to))
  const filter =
    kind === 'Abcd.Letter'
      ? { letter: of }
      : kind === 'Abcd.Collection' && words.collections[Number(of)]
        ? { collection: Number(of) }
        : null
  return {
    game: theme === '-1' ? null : (game ?? null),
    right: Math.max(0, Math.min(rightAnswersToWin, Math.floor(Number(right)) || 0)),
    filter: filter && isEnough(words, language, filter) ? filter : null,
  }
}
