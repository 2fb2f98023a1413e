import type { TourStep } from 'vorla-web/tour'

/** Each leaves out what isn't on the page. */
const tours: Record<string, TourStep[]> = {
  settings: [
    { element: '.poll-card', key: 'TutoSettingsPollCard', position: 'right' },
    { element: '.edit-button', key: 'TutoSettingsEditButton', position: 'right' },
    { element: '.poll-card .delete-button', key: 'TutoSettingsDeleteButton', position: 'right' },
    { element: '#settings-button', key: 'TutoSettingsPlayButton', position: 'bottom' },
    { element: '#add-button', key: 'TutoSettingsAddButton', position: 'bottom' },
    { element: '.image-edit-button', key: 'TutoSettingsImageEditButton', position: 'bottom' },
    { element: '#question', key: 'TutoSettingsQuestion', position: 'bottom' },
    { element: '#type', key: 'TutoSettingsType', position: 'bottom' },
    { element: '.add-option', key: 'TutoSettingsAddOptionButton', position: 'top' },
    { element: '#options li', key: 'TutoSettingsOption', position: 'top' },
  ],
  'polls-grid': [
    { key: 'TutoExplain', position: 'bottom' },
    { element: '.poll-card', key: 'TutoPollCard', position: 'right' },
    { element: '#poll-search', key: 'TutoPollSearch', position: 'bottom' },
    { element: '#settings-button', key: 'TutoSettingsButton', position: 'bottom' },
    { element: '#history-button', key: 'TutoHistoryButton', position: 'bottom' },
    { element: '#network-button', key: 'TutoNetworkButton', position: 'bottom' },
  ],
  history: [
    { element: '.history-item', key: 'TutoHistoryItem', position: 'bottom' },
    { element: '#home-button', key: 'TutoHomeButton', position: 'bottom' },
    { element: '#export-button', key: 'TutoExportButton', position: 'bottom' },
    { element: '#delete-button', key: 'TutoDeleteButton', position: 'bottom' },
  ],
  'poll-stats': [
    { element: '.chart', key: 'TutoPollStats', position: 'right' },
    { element: '#participants', key: 'TutoPollFooter', position: 'top' },
    { element: '#stop-poll', key: 'TutoStopPoll', position: 'bottom' },
    { element: '#real-time-button', key: 'TutoRealTimeButton', position: 'bottom' },
    { element: '#auto-stop-button', key: 'TutoAutoStopButton', position: 'bottom' },
  ],
}

export const tour = (view: string, settings: boolean): TourStep[] => tours[settings ? 'settings' : view] ?? []
