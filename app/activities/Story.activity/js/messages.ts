import Delta from 'quill-delta'
import { fields, isList, isWhole } from 'vorla-web/kit/checks'
import { cleanPeer, type Peer } from 'vorla-web/peer'
import {
  readBeginning,
  readSentChange,
  sentBeginning,
  sentChange,
  sentCursors,
  type Range,
} from 'vorla-web/richtext/messages'
import type { Beginning, SentChange } from 'vorla-web/richtext/sharedtext'
import { readStory, toldStory } from './saved'
import type { Story } from './story'

/** What the children who share a story tell each other. */
export type Content =
  /** For whoever joins: the texts of the story with their latest changes. */
  | { action: 'init'; story: Story; texts: Beginning[]; players: Peer[] }
  | { action: 'typing'; page: number; change: SentChange }
  | { action: 'update-players'; players: Peer[] }

export const packedStory = (story: Story, gridImage: string, texts: Beginning[], players: Peer[]) => ({
  action: 'init',
  data: {
    ...toldStory({ ...story, texts: texts.map(({ text }) => text) }, gridImage),
    connectedPlayers: players,
  },
  recent: texts.map((text) => sentBeginning(text).recent),
  allcursors: sentCursors(players.map((user) => ({ user, range: null }))),
})

export const packedTyping = (story: Story, page: number, change: SentChange, range: Range | null) => ({
  action: 'typing',
  ...sentChange(change),
  range,
  grid: page === 0,
  activeImageIndex: page === 0 ? story.active : page - 1,
  allText: withoutPictures(story.texts[page]!),
})

/** A photo would travel again with each letter. */
const withoutPictures = (text: Delta) => new Delta(text.filter(({ insert }) => typeof insert === 'string'))

export const packedPlayers = (players: Peer[]) => ({ action: 'update-players', connectedPlayers: players })

/** What another child has sent, if a story can do something with it. */
export function unpacked(value: unknown): Content | null {
  const { action, data, recent, grid, activeImageIndex, connectedPlayers } = fields(value)
  switch (action) {
    case 'init': {
      const story = readStory(data)
      const changes = isList(recent, 10) ? recent : []
      const texts =
        story?.texts.map((text, page) => readBeginning({ data: text, recent: changes[page] })) ?? []
      if (!story || !texts.every((text) => text !== null)) return null
      return { action, story, texts, players: readPlayers(fields(data)['connectedPlayers']) }
    }
    case 'typing': {
      const change = readSentChange(value)
      const page = grid === true ? 0 : isWhole(activeImageIndex, 0, 8) ? activeImageIndex + 1 : null
      return change && page !== null ? { action, page, change } : null
    }
    case 'update-players':
      return { action, players: readPlayers(connectedPlayers) }
    default:
      return null
  }
}

const readPlayers = (value: unknown): Peer[] =>
  isList(value, 200) ? value.flatMap((player) => cleanPeer(player) ?? []) : []
