import type { Component } from 'vue'
import type { Kind } from './exercises'
import McqEditor from './editors/McqEditor.vue'
import McqPlayer from './players/McqPlayer.vue'

/** All that the page has to know of a kind of exercise. Its form and its game have the same frame as all others. */
export interface Member {
  kind: Kind
  /** A key of the texts. */
  name: string
  about: string
  /** Stands on its cards, and where a new exercise is chosen. */
  picture: string
  /** Props and event: `Form` in `editors/form.ts`. */
  editor?: Component
  /** Props and event: `Game` in `players/game.ts`. */
  player?: Component
}

/** In the order in which a new one is chosen. */
export const family: Member[] = [
  {
    kind: 'WORD_PUZZLE',
    name: 'Word Puzzle',
    about: 'Build a word puzzle to find answers to questions.',
    picture: 'images/wordpuzzle.svg',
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
  },
  {
    kind: 'REORDER',
    name: 'Reorder List',
    about: 'Build an exercise with Jumbled Lists that need to be ordered.',
    picture: 'images/reorder.svg',
  },
  {
    kind: 'GROUP_ASSIGNMENT',
    name: 'Group Assignment',
    about: 'Build an exercise with questions that needs to be placed in the correct group.',
    picture: 'images/group.svg',
  },
  {
    kind: 'FREE_TEXT_INPUT',
    name: 'Free Text Input',
    about: 'Build an exercise with questions that have answers in text format.',
    picture: 'images/freeText.svg',
  },
  {
    kind: 'MATCHING_PAIR',
    name: 'Matching Pair',
    about: 'Build an exercise to match questions with answers.',
    picture: 'images/match.svg',
  },
]

export const memberOf = (kind: Kind): Member => family.find((member) => member.kind === kind)!
