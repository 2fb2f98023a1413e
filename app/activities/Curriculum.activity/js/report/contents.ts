import type { Pair } from 'vorla-web/colors'
import { generateYeffLogoWithColor } from 'vorla-web/graphics/icon'
import { paperPicture, type PaperPicture } from 'vorla-web/kit/paper'
import { dateInNumbers, type L10n } from 'vorla-web/l10n'
import { allRecords, proofsOf, recordOf, type Curriculum, type Medium } from '../curriculum'
import { levels, type Level } from '../levels'
import { rewards, wonAt } from '../rewards'
import { trophyPicture } from './trophypicture'

/** Everything that a report says, in the words of its reader. */
export interface Report {
  /** As the journal names it. */
  entryTitle: string
  title: string
  name: string
  /** The texts above its parts. */
  headings: { statistics: string; rewards: string }
  /** The lowest one first. */
  levels: ReportLevel[]
  rewards: { title: string; date: string; picture: PaperPicture | null }[]
  categories: { title: string; color: string; skills: ReportSkill[] }[]
  person: PaperPicture | null
}

export interface ReportLevel {
  text: string
  /** How many of a hundred skills. */
  percent: number
  /** Of its bar. */
  color: string
  /** Of its outline and of words: bright colours can't be read on paper. */
  ink: string
}

export interface ReportSkill {
  title: string
  picture: PaperPicture | null
  /** Index in the levels. */
  level: number
  /** Since when the child can do it; "" if she can't yet. */
  date: string
  proofs: { type: Medium; date: string; picture: PaperPicture | null }[]
}

const previews = { audio: 'images/audio-preview.jpg', video: 'images/video-preview.jpg' }

export async function reportOf(
  curriculum: Curriculum,
  owner: { name: string; colorvalue: Pair },
  get: L10n['get'],
): Promise<Report> {
  const picture = pictures()
  const day = (timestamp: number | null) => (timestamp ? dateInNumbers(timestamp) : '')
  const shown = levels[curriculum.notationLevel]
  const won = rewards.filter((reward) => wonAt(reward, curriculum))
  return {
    entryTitle: get('ExportFileName', { templateTitle: curriculum.templateTitle, userName: owner.name }),
    title: curriculum.templateTitle,
    name: owner.name,
    headings: { statistics: get('Statistics'), rewards: get('Rewards') },
    levels: shown.map((level, index) => reportLevel(level, percentOf(curriculum, index), get)),
    rewards: await Promise.all(
      won.map(async (reward) => ({
        title: get(reward.title),
        date: day(wonAt(reward, curriculum)),
        picture: await trophyPicture(reward.info, owner.colorvalue),
      })),
    ),
    categories: await Promise.all(
      curriculum.categories.map(async ({ id, title, color, skills }) => ({
        title,
        color,
        skills: await Promise.all(
          skills.map(async (skill) => {
            const record = recordOf(curriculum, id, skill.id)
            const proofs = proofsOf(record).map(async ({ type, timestamp, data }) => ({
              type: type!,
              date: day(timestamp),
              picture: await picture(type === 'image' ? data : previews[type!]),
            }))
            return {
              title: skill.title,
              picture: await picture(skill.image),
              level: record.acquired,
              date: day(record.timestamp),
              proofs: await Promise.all(proofs),
            }
          }),
        ),
      })),
    ),
    person: await picture(generateYeffLogoWithColor(owner.colorvalue)),
  }
}

const reportLevel = (level: Level, percent: number, get: L10n['get']): ReportLevel => ({
  text: get(level.name),
  percent,
  color: level.colors.fill === '#FFFFFF' ? level.colors.stroke : level.colors.fill,
  ink: level.colors.stroke,
})

/** With two digits after the point at most. */
function percentOf(curriculum: Curriculum, level: number): number {
  const skills = curriculum.categories.flatMap((category) => category.skills).length
  const there = allRecords(curriculum).filter(({ acquired }) => acquired === level).length
  return skills ? Math.round((there / skills) * 10_000) / 100 : 0
}

/** Each picture is read once, however often it is shown. */
function pictures() {
  const read = new Map<string, Promise<PaperPicture | null>>()
  return (address: string) => {
    const known = read.get(address) ?? paperPicture(address)
    read.set(address, known)
    return known
  }
}
