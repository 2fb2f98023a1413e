import type { TourStep } from 'vorla-web/tour'
import type { Screen, View } from './savedgame'

const explain: TourStep = { key: 'TutoExplain' }
const eachPuzzle: TourStep = { key: 'TutoEachPuzzle' }
const category: TourStep = {
  element: '#puzzle-category-button',
  position: 'bottom',
  key: 'TutoTangramCategory',
}
const view: TourStep = { element: '#view-button', position: 'bottom', key: 'TutoView' }

const steps: Record<Exclude<Screen, 'dataset-list'>, TourStep[]> & Record<View, TourStep[]> = {
  leaderboard: [
    { element: '.leaderboard-main', position: 'top', key: 'TutoLeaderboardMain' },
    { element: '.btn-back', position: 'auto top', key: 'TutoGoBack' },
    { element: '.page-no', position: 'auto top', key: 'TutoLeaderboardPagination' },
  ],
  result: [
    { key: 'TutoResult' },
    { element: '.result-card:first-child', position: 'auto right', key: 'TutoTangramCard' },
    { element: '.result-card:first-child .clock-info-block', position: 'auto bottom', key: 'TutoClockInfo' },
    { element: '.result-card:first-child .score-info-block', position: 'auto bottom', key: 'TutoScoreInfo' },
    { element: '.btn-restart', position: 'auto top', key: 'TutoRestart' },
    { element: '.btn-see-leaderboard', position: 'auto top', key: 'TutoSeeLeaderboard' },
  ],
  game: [
    explain,
    eachPuzzle,
    { element: '.stage', position: 'top', key: 'TutoBoard' },
    { element: '.stage', position: 'top', key: 'TutoKeyBoard' },
    { key: 'TutoAbout' },
    { element: '.footer-actions', position: 'top', key: 'TutoGameActions' },
    { key: 'TutoScore' },
    category,
    { element: '#random-play-button', position: 'bottom', key: 'TutoRandomPlay' },
    { element: '#level-button', position: 'bottom', key: 'TutoLevel' },
    { element: '#timer-button', position: 'bottom', key: 'TutoTimer' },
    view,
    { element: '#hint-button', position: 'bottom', key: 'TutoHint' },
  ],
  play: [explain, eachPuzzle, { key: 'TutoPlayView' }, category, view],
  setting: [
    explain,
    { key: 'TutoSettingView' },
    { element: '.tangram-card:first-child .edit-btn', position: 'auto bottom', key: 'TutoEditPuzzle' },
    { element: '.tangram-card:first-child .delete-btn', position: 'auto bottom', key: 'TutoDeletePuzzle' },
    { element: '.dataset-list-bar-block .edit-btn', position: 'auto bottom', key: 'TutoEditCategory' },
    { element: '.dataset-list-bar-block .delete-btn', position: 'auto bottom', key: 'TutoDeleteCategory' },
    category,
    view,
    { element: '#create-category-button', position: 'bottom', key: 'TutoNewCategory' },
    { element: '.btn-add-puzzle', position: 'auto top', key: 'TutoNewPuzzle' },
  ],
  'setting-editor': [
    explain,
    { element: '.stage', position: 'auto left', key: 'TutoBoardEditor' },
    { key: 'TutoValidPuzzle' },
    { element: '.valid-puzzle-indicator', position: 'auto left', key: 'TutoValidPuzzleIndicator' },
    { element: '.btn-replay', position: 'auto top', key: 'TutoRefresh' },
    { element: '.btn-random', position: 'auto top', key: 'TutoRandomButton' },
    { element: '.btn-back', position: 'auto top', key: 'TutoGoBack' },
  ],
  categoryForm: [explain],
}

export function tour(screen: Screen | null, view: View): TourStep[] {
  // What is shown there first may have been scrolled away.
  document.querySelector('.result-panel-primary, .dataset-list-panel-primary')?.scrollTo(0, 0)
  return screen ? steps[screen === 'dataset-list' ? view : screen] : [explain]
}
