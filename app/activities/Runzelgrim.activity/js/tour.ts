import type { TourStep } from 'vorla-web/tour'

/** What is explained on each screen. */
export const tours: Record<'home' | 'settings' | 'play', TourStep[]> = {
  home: [{ key: 'TutoWelcome' }, { key: 'TutoHome' }],
  settings: [
    { key: 'TutoSetting' },
    { element: '#panel-body', position: 'top', key: 'TutoDict' },
    { element: '#word', position: 'right', key: 'TutoWordInput' },
    { element: '#addWord', position: 'top', key: 'TutoAddWord' },
    { element: '#deleteAllWords', position: 'top', key: 'TutoDeleteAllWords' },
    { element: '#saveDict', position: 'top', key: 'TutoSaveDict' },
    { element: '#resetDict', position: 'top', key: 'TutoResetDict' },
    { key: 'TutoAddStep' },
    { key: 'TutoEditStep' },
    { key: 'TutoDeleteStep' },
    { element: '#restart-button', position: 'bottom', key: 'TutoReturn' },
  ],
  play: [
    { key: 'TutoExplain' },
    { element: '#canvas', position: 'top', key: 'TutoGame' },
    { element: '#restart-button', position: 'bottom', key: 'TutoRestart' },
  ],
}
