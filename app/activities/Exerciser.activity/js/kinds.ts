import type { Component } from 'vue'
import type { Kind } from './exercises'
import ClozeEditor from './editors/ClozeEditor.vue'
import FreeTextEditor from './editors/FreeTextEditor.vue'
import GroupEditor from './editors/GroupEditor.vue'
import MatchEditor from './editors/MatchEditor.vue'
import McqEditor from './editors/McqEditor.vue'
import ReorderEditor from './editors/ReorderEditor.vue'
import WordPuzzleEditor from './editors/WordPuzzleEditor.vue'
import ClozePlayer from './players/ClozePlayer.vue'
import FreeTextPlayer from './players/FreeTextPlayer.vue'
import GroupPlayer from './players/GroupPlayer.vue'
import MatchPlayer from './players/MatchPlayer.vue'
import McqPlayer from './players/McqPlayer.vue'
import ReorderPlayer from './players/ReorderPlayer.vue'
import WordPuzzlePlayer from './players/WordPuzzlePlayer.vue'

/** All that the page has to know of a kind of exercise. Its form and its game have the same frame as all others. */
export interface Member {
  kind: Kind
  /** A key of the texts. */
  name: string
  about: string
  /** Stands on its cards, and where a new exercise is chosen. */
  picture: string
  /** Its form says from the start what is missing, and begins in the title. */
  strict?: boolean
  /** Props and event: `Form` in `editors/form.ts`. */
  editor: Component
  /** Props and event: `Game` in `players/game.ts`. */
  player: Component
}

/** In the order in which a new one is chosen. */
export const family: Member[] = [
  {
    kind: 'WORD_PUZZLE',
    name: 'Word Puzzle',
    about: 'Build a word puzzle to find answers to questions.',
    picture: 'images/wordpuzzle.svg',
    strict: true,
    editor: WordPuzzleEditor,
    player: WordPuzzlePlayer,
  },
  {
    kind: 'MCQ',
    name: 'MCQ',
    about: 'Build an exercise with questions and option choices.',
    picture: 'images/mcq.svg',
    editor: McqEditor,
    player: McqPlayer,
  },
  {
    kind: 'CLOZE',
    name: 'Cloze Text',
    about: 'Build an exercise with questions that have blanks to be filled.',
    picture: 'images/cloze.svg',
    editor: ClozeEditor,
    player: ClozePlayer,
  },
  {
    kind: 'REORDER',
    name: 'Reorder List',
    about: 'Build an exercise with Jumbled Lists that need to be ordered.',
    picture: 'images/reorder.svg',
    editor: ReorderEditor,
    player: ReorderPlayer,
  },
  {
    kind: 'GROUP_ASSIGNMENT',
    name: 'Group Assignment',
    about: 'Build an exercise with questions that needs to be placed in the correct group.',
    picture: 'images/group.svg',
    editor: GroupEditor,
    player: GroupPlayer,
  },
  {
    kind: 'FREE_TEXT_INPUT',
    name: 'Free Text Input',
    about: 'Build an exercise with questions that have answers in text format.',
    picture: 'images/freeText.svg',
    editor: FreeTextEditor,
    player: FreeTextPlayer,
  },
  {
    kind: 'MATCHING_PAIR',
    name: 'Matching Pair',
    about: 'Build an exercise to match questions with answers.',
    picture: 'images/match.svg',
    editor: MatchEditor,
    player: MatchPlayer,
  },
]

export const memberOf = (kind: Kind): Member => family.find((member) => member.kind === kind)!
