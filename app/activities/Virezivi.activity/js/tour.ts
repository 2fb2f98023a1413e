import type { TourStep } from 'vorla-web/tour'

/** Steps whose cards aren't on the board are left out. */
export const boardTour: TourStep[] = [
  { key: ['TutoTitleVirezivi', 'TutoExplainContent'] },
  { element: '#activity-button', position: 'bottom', key: ['TutoTitleActivity', 'TutoActivity'] },
  { element: '#network-button', position: 'bottom', key: ['TutoTitleNetwork', 'TutoNetwork'] },
  { element: '#game-templates-button', position: 'bottom', key: ['TutoTitleTemplate', 'TutoGameTemplate'] },
  { element: '#game-size-button', position: 'bottom', key: ['TutoTitleSize', 'TutoGameSize'] },
  { element: '#game-reset-button', position: 'bottom', key: ['TutoTitleReset', 'TutoResetGame'] },
  { element: '#game-editor-button', position: 'bottom', key: ['TutoTitleOpen', 'TutoOpenEditor'] },
  { element: '#numberOneTutorial', position: 'right', key: ['TutoTitleCardType1', 'TutoNumberOne'] },
  { element: '#numberTwoTutorial', position: 'right', key: ['TutoTitleCardType2', 'TutoNumberTwo'] },
  { element: '#soundTutorial', position: 'bottom', key: ['TutoTitleSounds', 'TutoSounds'] },
  { element: '#soundTutorial2', position: 'top', key: ['TutoTitleSounds', 'TutoSounds2'] },
  { key: ['TutoTitleInstructions', 'TutoExplainPlay'] },
]

export const editorTour: TourStep[] = [
  { element: '#game-editor-button', position: 'bottom', key: ['TutoTitleGoPlay', 'TutoEditorPlayMode'] },
  {
    element: '#game-editor-insert-mode-button',
    position: 'bottom',
    key: ['TutoTitleInsert', 'TutoInsertMode'],
  },
  { element: '#game-editor-play-mode-button', position: 'bottom', key: ['TutoTitlePlay', 'TutoPlayMode'] },
  { element: '#game-editor-clear-button', position: 'bottom', key: ['TutoTitleClear', 'TutoClear'] },
  { element: '#InputBox', position: 'bottom', key: ['TutoTitleInput', 'TutoEditorInputBox'] },
  { element: '#InsertImage', position: 'right', key: ['TutoTitleInsertImage', 'TutorEditorInsertImage'] },
  { element: '#EditorAddButton', position: 'left', key: ['TutoTitleAddCard', 'TutoEditorAddButton'] },
  {
    element: '#EditorUpdateButton',
    position: 'left',
    key: ['TutoTitleUpdateCard', 'TutoEditorUpdateButton'],
  },
  { element: '#EditorDeleteButton', position: 'left', key: ['TutoTitleClearCard', 'TutoEditorDeleteButton'] },
]
