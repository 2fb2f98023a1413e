export interface Card {
  text?: string
  /** An address that holds the picture itself, or the name of one of ours: "#inline#guitar1_2". */
  image?: string
  sound?: string
  /** The number of its pair in this deal. */
  id?: number
  /** Only there when its pair has been found. */
  solved?: true
}

export type Pair = [Card, Card]

/** "splitted": the first cards lie in one half of the board, the second cards in the other. */
export type Mode = 'classic' | 'splitted'

export interface CardSet {
  name: string
  icon: string
  cards: Pair[]
  mode: Mode
}

export const isFilled = ({ text, image, sound }: Card): boolean => !!(text || image || sound)

/** The same cards to play with, in whatever order they were last shuffled. */
export function sameCards(one: CardSet, other: CardSet): boolean {
  const inOrder = ({ cards }: CardSet) =>
    cards
      .map((pair) => JSON.stringify(pair.map(({ text, image, sound }) => [text, image, sound])))
      .toSorted()
      .join()
  return one.mode === other.mode && one.cards.length === other.cards.length && inOrder(one) === inOrder(other)
}

const ownIcon = 'virezivi-collection.svg'

/** A set that the child makes out of another one; `name` gets a number if there is one of that name. */
export function ownSet(from: CardSet, name: string, others: CardSet[]): CardSet {
  const taken = new Set(others.map((set) => set.name))
  let free = name
  for (let number = 2; taken.has(free); number++) free = `${name} ${number}`
  return { ...from, name: free, icon: ownIcon }
}

const sums =
  '3+4=7 5+5=10 5+6=11 4+4=8 4+5=9 3+3=6 2+2=4 1+1=2 1+2=3 9+9=18 10+9=19 8+8=16 8+9=17 7+7=14 7+8=15 6+6=12'
const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ'

const texts = (first: string, second: string): Pair => [{ text: first }, { text: second }]

function sounding(instrument: string, ending: string): Pair[] {
  return Array.from({ length: 12 }, (_, index) => {
    const name = `#inline#${instrument}${index + 1}`
    const card = { image: name + ending, sound: `${name}_s` }
    return [card, card]
  })
}

const addition: CardSet = {
  name: 'Addition',
  icon: 'addition.svg',
  mode: 'splitted',
  cards: sums.split(' ').map((sum) => texts(...(sum.split('=') as [string, string]))),
}
export const letters: CardSet = {
  name: 'Letters',
  icon: 'letters.svg',
  mode: 'splitted',
  cards: [...alphabet].map((letter) => texts(letter, letter.toLowerCase())),
}
const sounds: CardSet = {
  name: 'Sounds',
  icon: 'sounds.svg',
  mode: 'classic',
  cards: [...sounding('drumkit', '_b'), ...sounding('guitar', '_2')],
}
export const builtIn: CardSet[] = [addition, letters, sounds]

const ourMedia = /^#inline#((?:drumkit|guitar)(?:[1-9]|1[0-2])_([b2s]))$/

export const isOurs = (name: string): boolean => ourMedia.test(name)

/** Where a picture or sound of a card is found. */
export function addressOf(media: string): string {
  const [, name, kind] = ourMedia.exec(media) ?? []
  if (!name) return media
  return kind === 's' ? `audio/${name}.mp3` : `images/${name}.webp`
}
