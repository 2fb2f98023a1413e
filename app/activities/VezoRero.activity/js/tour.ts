import type { TourStep } from 'vorla-web/tour'
import type { Screen } from './savedgame'

const explain: TourStep = { key: 'TutoExplain' }

const steps: Record<Screen, TourStep[]> = {
  game: [
    explain,
    { key: 'TutoEachPuzzle' },
    { element: '.list-numbers', position: 'right', key: 'TutoInputNumbers' },
    { element: '#target-number', position: 'bottom', key: 'TutoTarget' },
    { element: '.list-operators', position: 'auto top', key: 'TutoOperators' },
    { element: '.slots-area-main', position: 'auto left', key: 'TutoSlots' },
    { key: 'TutoHowToPlay' },
    { key: 'TutoAbout' },
    { element: '.slots-area-footer', position: 'top', key: 'TutoGameActions' },
    { key: 'TutoScore' },
    { element: '#compulsory-op-button', position: 'bottom', key: 'TutoCompulsoryOp' },
    { element: '#hint-button', position: 'bottom', key: 'TutoHint' },
    { element: '#level-button', position: 'bottom', key: 'TutoLevel' },
    { element: '#timer-button', position: 'bottom', key: 'TutoTimer' },
    { element: '#undo-button', position: 'bottom', key: 'TutoUndo' },
    { element: '#redo-button', position: 'bottom', key: 'TutoRedo' },
    { key: 'TutoUselessOps' },
  ],
  result: [
    { key: 'TutoResult' },
    { element: '.best-solution', position: 'auto left', key: 'TutoBestSoln' },
    { element: '.my-solution', position: 'auto right', key: 'TutoMySoln' },
    { element: '.clock-info-block', position: 'auto bottom', key: 'TutoClockInfo' },
    { element: '.score-info-block', position: 'auto bottom', key: 'TutoScoreInfo' },
    { element: '.btn-restart-block', position: 'auto top', key: 'TutoRestart' },
    { element: '.page-no', position: 'auto top', key: 'TutoPagination' },
  ],
  leaderboard: [
    { element: '.leaderboard-main', position: 'top', key: 'TutoLeaderboardMain' },
    { element: '.btn-back-block', position: 'auto top', key: 'TutoGoBackFromLeaderboard' },
    { element: '.page-no', position: 'auto top', key: 'TutoLeaderboardPagination' },
  ],
}

export const tour = (screen: Screen | null): TourStep[] => (screen ? steps[screen] : [explain])
