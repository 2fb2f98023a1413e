import type { L10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'

type Step = [element: string | undefined, position: TourStep['position'], title: string, text: string]

const board: Step[] = [
  [undefined, undefined, 'TutoTitleVirezivi', 'TutoExplainContent'],
  ['#activity-button', 'bottom', 'TutoTitleActivity', 'TutoActivity'],
  ['#network-button', 'bottom', 'TutoTitleNetwork', 'TutoNetwork'],
  ['#game-templates-button', 'bottom', 'TutoTitleTemplate', 'TutoGameTemplate'],
  ['#game-size-button', 'bottom', 'TutoTitleSize', 'TutoGameSize'],
  ['#game-reset-button', 'bottom', 'TutoTitleReset', 'TutoResetGame'],
  ['#game-editor-button', 'bottom', 'TutoTitleOpen', 'TutoOpenEditor'],
  ['#numberOneTutorial', 'right', 'TutoTitleCardType1', 'TutoNumberOne'],
  ['#numberTwoTutorial', 'right', 'TutoTitleCardType2', 'TutoNumberTwo'],
  ['#soundTutorial', 'bottom', 'TutoTitleSounds', 'TutoSounds'],
  ['#soundTutorial2', 'top', 'TutoTitleSounds', 'TutoSounds2'],
  [undefined, undefined, 'TutoTitleInstructions', 'TutoExplainPlay'],
]

const editor: Step[] = [
  ['#game-editor-button', 'bottom', 'TutoTitleGoPlay', 'TutoEditorPlayMode'],
  ['#game-editor-insert-mode-button', 'bottom', 'TutoTitleInsert', 'TutoInsertMode'],
  ['#game-editor-play-mode-button', 'bottom', 'TutoTitlePlay', 'TutoPlayMode'],
  ['#game-editor-clear-button', 'bottom', 'TutoTitleClear', 'TutoClear'],
  ['#InputBox', 'bottom', 'TutoTitleInput', 'TutoEditorInputBox'],
  ['#InsertImage', 'right', 'TutoTitleInsertImage', 'TutorEditorInsertImage'],
  ['#EditorAddButton', 'left', 'TutoTitleAddCard', 'TutoEditorAddButton'],
  ['#EditorUpdateButton', 'left', 'TutoTitleUpdateCard', 'TutoEditorUpdateButton'],
  ['#EditorDeleteButton', 'left', 'TutoTitleClearCard', 'TutoEditorDeleteButton'],
]

/** Steps whose cards aren't on the board are left out. */
export const tour = (l10n: L10n, inEditor: boolean): TourStep[] =>
  (inEditor ? editor : board).map(([element, position, title, text]) => ({
    element,
    position,
    title: l10n.get(title),
    intro: l10n.get(text),
  }))
