import { allRecords, proofsOf, recordsOf, type Curriculum } from './curriculum'
import { isAcquired } from './levels'

export interface Reward {
  id: number
  /** A key of the texts. */
  title: string
  /** What stands on the trophy: a few letters, and a picture in `icons`. */
  info: { icon: string; text: string }
  /** From which notation on it can be won. */
  notation?: number
  /** How much there is of what it asks for. */
  count(curriculum: Curriculum): number
  target: number | ((curriculum: Curriculum) => number)
}

const acquired = (curriculum: Curriculum) =>
  allRecords(curriculum).filter((record) => isAcquired(curriculum.notationLevel, record.acquired)).length

const wholeCategories = (curriculum: Curriculum) =>
  Object.keys(curriculum.user.skills).filter((id) => {
    const records = recordsOf(curriculum, Number(id))
    return records.length && records.every((one) => isAcquired(curriculum.notationLevel, one.acquired))
  }).length

const proofs = (curriculum: Curriculum) => allRecords(curriculum).flatMap(proofsOf).length

const exceeded = (curriculum: Curriculum) =>
  allRecords(curriculum).filter((record) => record.acquired === curriculum.notationLevel).length

const skills = ({ categories }: Curriculum) => categories.flatMap((category) => category.skills).length

const medal = 'medal-unacquired.svg'
const reward = (
  id: number,
  icon: string,
  text: string,
  count: Reward['count'],
  target: Reward['target'],
): Reward => ({ id, title: `Achievement${id}`, info: { icon, text }, count, target })

export const rewards: readonly Reward[] = [
  reward(0, medal, '#1', acquired, 1),
  reward(1, medal, '50%', acquired, (curriculum) => Math.floor(skills(curriculum) / 2)),
  reward(2, medal, '100%', acquired, skills),
  reward(3, 'home.svg', '#1', wholeCategories, 1),
  reward(4, 'home.svg', '100%', wholeCategories, ({ categories }) => categories.length),
  reward(5, 'insert-picture.svg', '#1', proofs, 1),
  reward(6, 'insert-picture.svg', '#10', proofs, 10),
  { ...reward(7, medal, 'A+', exceeded, 1), notation: 3 },
]

export const canBeWon = ({ notation = 1 }: Reward, { notationLevel }: Curriculum): boolean =>
  notationLevel >= notation

export const wonAt = ({ id }: Reward, { user }: Curriculum): number | null =>
  user.achievements[id]?.timestamp ?? null

/** How far the child is: "3 of 10". */
export const progress = ({ count, target }: Reward, curriculum: Curriculum): [now: number, goal: number] => [
  count(curriculum),
  typeof target === 'number' ? target : target(curriculum),
]

/** The same curriculum with all the rewards that it deserves, and no others. */
export function rewarded(curriculum: Curriculum, now: number): Curriculum {
  const achievements = Object.fromEntries(
    rewards.map((reward) => {
      const [count, goal] = progress(reward, curriculum)
      const won = canBeWon(reward, curriculum) && count > 0 && count >= goal
      return [reward.id, { timestamp: won ? (wonAt(reward, curriculum) ?? now) : null }]
    }),
  )
  return { ...curriculum, user: { ...curriculum.user, achievements } }
}

export const newlyWon = (before: Curriculum, after: Curriculum): Reward[] =>
  rewards.filter((reward) => wonAt(reward, before) === null && wonAt(reward, after) !== null)
