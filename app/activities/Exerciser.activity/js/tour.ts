import type { TourStep } from 'vorla-web/tour'
import type { Kind } from './exercises'
import type { Screen } from './screens'

/** Steps whose element isn't on view are left out. */
type Step = [element: string | undefined, title: string, text: string]

const whatItIs =
  'This activity is an academic focused activity for the Tembrolin platform. It provides teachers to build interactive exercises for students, using multiple templates, and share them with their students using the tembrolin-server.'

const playing: Step[] = [
  [undefined, 'Exerciser', whatItIs],
  ['#network-button', 'Network Button', 'Lets you share your exercises with other users.'],
  ['#run-all-button', 'Run All Button', 'Use this button to play all the exercises together.'],
  [
    '#editor-button',
    'Editor Button',
    'Press this button to enter editor mode and edit/add/delete your exercises',
  ],
  ['#evaluate-button', 'Evaluate Button', 'Use this button to export the exercises set as an evaluation.'],
  ['#fullscreen-button', 'Fullscreen Button', 'Press this button to enter Fullscreen mode.'],
  [
    '#stop-button',
    'Stop Button',
    'Press this button to stop the activity, don"t worry your changes will be saved in the Journal.',
  ],
  ['.play-button', 'Play Button', 'Use this button if you want to play the Exercise.'],
]

/** An evaluation leaves only these buttons. */
const graded = playing.filter(([element]) =>
  ['#run-all-button', '#fullscreen-button', '#stop-button', '.play-button'].includes(element ?? ''),
)

const changing: Step[] = [
  ['#play-button', 'Play button', 'Press this button to exit edit mode and return to the play mode.'],
  [
    '#add-button',
    'Add Exercises',
    'This button takes you to a list of templates from which you can choose a one to work with.',
  ],
  ['.edit-button', 'Edit Button', 'Use this button if you want to edit the Exercise.'],
  ['.delete-button', 'Delete Button', 'Use this button if you want to delete the Exercise.'],
]

const sharing: Step[] = [
  ['.share-button', 'Share Button', 'Use this button if you want to share this Exercise.'],
  ['.result-button', 'Result Button', 'Use this button to see results of all the users.'],
  ['.user-list-button', 'User List Button', 'Use this button to see list of all the users.'],
]

const chooser: Step[] = [
  ['.button-choose', 'Select Template', 'Click on this button to build an exercise using this template.'],
]

const charts: Step[] = [
  [
    '.score-button',
    'Scores',
    'Shows a graphical representation of the fraction of questions answered correctly.',
  ],
  ['.time-button', 'Time', 'Shows a graphical representation of the time taken.'],
]
const results: Step[] = [
  ...charts,
  ['.detail-button', 'Detailed Result', 'Comparison of your answers against the correct answers.'],
]
const resultsOfOthers: Step[] = [
  ...charts,
  ['.detail-button', 'Detailed Result', 'Comparison of answers of all users against the correct answers.'],
]

const thumbnail: Step = [
  '.button-thumbnail',
  'Select Thumbnail',
  'Choose a different thumbnail from the Journal Chooser.',
]
const questionMenu: Step = [
  '.question-options',
  'Question Menu',
  'Select the type of question you want to insert.',
]
const changeType: Step = ['.button-edit', 'Edit Question', 'Use this button to change the type of Question.']
const moreOrLess: Step[] = [
  ['.button-choices-add', 'Add Option', 'Use this button to add another option field.'],
  ['.button-choices-sub', 'Remove Option', 'Use this button to remove the last option field.'],
]
const selectGroup = 'Select the group from the dropdown to which this question belong.'

/** Of each kind: the form for a new exercise, the same with one to be changed, and the game. */
const kinds: Record<Kind, { make: Step[]; change: Step[]; play: Step }> = {
  MCQ: {
    make: [questionMenu, ...moreOrLess],
    change: [changeType, ...moreOrLess],
    play: ['.choices', 'Select Choices', 'Select one of the options as your answer.'],
  },
  CLOZE: both(
    [
      ['.type-write', 'Blank Type', "Let's user write answers in blanks."],
      ['.type-options', 'Blank Type', "Let's user select answer from a drop down menu."],
      [
        '.button-add-blank',
        'Add Blank',
        'Click on this button to insert blanks in the questions. The number of blanks should be less than the number of options.',
      ],
      [
        '#cloze-text',
        'Cloze Text',
        "The string represented by -{Number}- is replaced by a blank or a drop down menu in the preview, also the ith blank's answer is represented by the ith option field.",
      ],
      ...moreOrLess,
    ],
    ['.answers', 'Cloze Answer', 'Select an option from the drop down or type your answer.'],
  ),
  REORDER: both(
    [
      ['.up-button', 'Move option Up', 'Use this button to move the option up.'],
      ['.down-button', 'Move option down', 'Use this button to move the option down.'],
      ...moreOrLess,
    ],
    ['.handler', 'Drag Handler', 'Use this handler to drag options up and down.'],
  ),
  GROUP_ASSIGNMENT: {
    make: [
      ['.group-option-type', 'Group Type', 'Select between group type to be text or image.'],
      ...moreOrLess,
      questionMenu,
      ['.answers', 'Select Group', selectGroup],
    ],
    change: [
      ['.button-choices-edit', 'Edit Group Type', 'Edit group type to select between text and image.'],
      ...moreOrLess,
      changeType,
      ['.group-answer', 'Select Group', selectGroup],
    ],
    play: ['.box', 'Item', 'Drag this item to its correct group.'],
  },
  FREE_TEXT_INPUT: both(
    [['.answers', 'Answer', 'Type the answer here.']],
    ['.input-freeText', 'Answer Box', 'Type the answer in this box.'],
  ),
  MATCHING_PAIR: {
    make: [['.question-options', 'Item Menu', 'Select the type of item you want to insert.']],
    change: [['.button-edit', 'Edit Item', 'Use this button to change the type of the item']],
    play: ['.box', 'Draw Connection', 'Select and drag the semicircle to its corresponding match.'],
  },
  WORD_PUZZLE: {
    make: [
      questionMenu,
      ['.wp-add-question .btn', 'Add Question', 'Use this button to add another question field.'],
    ],
    change: [
      changeType,
      ['.button-delete', 'Delete Button', 'Use this button to remove question.'],
      ['.wp-add-question .btn', 'Add Question', 'Use this button to add another question field.'],
    ],
    play: [
      '.word-grid',
      'Word Puzzle',
      'Your goal is to find as many words as you can in the puzzle based on the given questions.',
    ],
  },
}

function both(rest: Step[], play: Step) {
  return { make: [questionMenu, ...rest], change: [changeType, ...rest], play }
}

function stepsOf(screen: Screen, editing: boolean, free: boolean): Step[] {
  switch (screen.name) {
    case 'list':
      return [...(editing ? changing : free ? playing : graded), ...sharing]
    case 'chooser':
      return chooser
    case 'editor':
      return [thumbnail, ...kinds[screen.kind][screen.exercise ? 'change' : 'make']]
    case 'player':
      return [kinds[screen.exercise.type].play]
    case 'results':
      return results
    case 'others':
      return resultsOfOthers
  }
}

/** Explains the screen on view. */
export const tour = (...shown: Parameters<typeof stepsOf>): TourStep[] =>
  stepsOf(...shown).map(([element, title, intro]) => ({ element, key: [title, intro] }))
