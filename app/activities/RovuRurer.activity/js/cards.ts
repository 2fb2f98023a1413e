import { oneOf, shuffled, type Chance } from 'vorla-web/kit/chance'

/** The name of a card is also that of its text, its picture and its recording. */
export const cards = [
  ...['alligator', 'animal', 'bat', 'bee', 'bird', 'camel', 'cat', 'chicken', 'chimp', 'clam', 'corn', 'cow'],
  ...['crab', 'crocodile', 'crow', 'dog', 'duck', 'fish', 'flies', 'fox', 'frog', 'giraffe', 'goat', 'grass'],
  ...['hay', 'hen', 'lamb', 'mice', 'mole', 'mosquito', 'mule', 'owl', 'ox', 'pig', 'rat', 'shark', 'shrimp'],
  ...['skunk', 'snail', 'snake', 'spider', 'spike', 'squid', 'squirrel', 'starfish', 'swan', 'tick', 'wheat'],
]

/** Who eats plants, who eats animals, and who eats both. */
export const feedStrategy = [
  { name: 'herbivore', members: 'swan bee cow giraffe squirrel goat ox lamb mule camel chimp'.split(' ') },
  {
    name: 'carnivore',
    members:
      'mosquito mole spike tick squid crab owl snake dog alligator bat crocodile frog shark spider starfish'.split(
        ' ',
      ),
  },
  { name: 'omnivore', members: 'duck flies pig mice rat skunk chicken hen fox'.split(' ') },
]

/** Each card eats the next one. */
export const validChains = [
  'snake mice corn',
  'cat mice corn',
  'fox bird spider mosquito',
  'fox bird spider flies',
  'fox duck frog flies',
  'snake frog mosquito',
  'snake frog flies',
  'fox duck frog snail grass',
  'spike spider mosquito',
  'spike spider flies',
  'shark fish shrimp',
  'owl bat mosquito',
  'owl bat flies',
  'cat bat mosquito',
  'cat bat flies',
  'fox hen corn',
  'fox chicken corn',
  'cow grass',
  'starfish clam',
  'frog snail grass',
  'skunk rat snail grass',
  'skunk mice snail grass',
  'spike snail grass',
  'crow snail grass',
  'duck snail grass',
  'starfish crab',
].map((chain) => chain.split(' '))

/** A card to be sorted, and the place of its group. */
export interface Drawn {
  cardname: string
  strategy: number
}

const below = (count: number, random: Chance) => Math.floor(random() * count)

/** A chain of so many cards, or as many neighbours out of a longer one. */
export function randomChain(length = 3, random: Chance = Math.random): string[] {
  const parts = validChains
    .filter((chain) => chain.length >= length)
    .map((chain) => {
      const start = below(chain.length - length + 1, random)
      return chain.slice(start, start + length)
    })
  return oneOf(parts, random)
}

/** Different cards out of the first groups; when all of a group are drawn, another one helps out. */
export function randomFeedList(groups = 2, count = 5, random: Chance = Math.random): Drawn[] {
  const left = feedStrategy.slice(0, groups).map(({ members }) => shuffled(members, random))
  return Array.from({ length: count }, () => {
    const strategy = below(groups, random)
    const group = left[strategy]!.length > 0 ? strategy : left.findIndex((members) => members.length > 0)
    return { cardname: left[group]!.pop()!, strategy: group }
  })
}
