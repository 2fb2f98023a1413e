import { startTour, type TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#canvas', key: 'TutoNode', position: 'left' },
  { element: '#color-button', key: 'TutoColor' },
  { element: '#nodetext-button', key: 'TutoAdd' },
  {
    element: '#background-image-button',
    key: ['BackgroundChangeTitle', 'TutoBackgroundChangeContent'],
  },
  { element: '#delete-button', key: 'TutoRemove' },
  { element: '#undo-button', key: 'TutoUndo' },
  { element: '#redo-button', key: 'TutoRedo' },
  { element: '#zoom-button', key: 'TutoZoom' },
  { element: '#png-button', key: 'TutoPng' },
]

const firstSteps: TourStep[] = [
  { element: '#activity-button', key: 'TutoActivity' },
  { element: '#title', key: 'TutoTitle', palette: '#activity-button', position: 'right' },
  { element: '#network-button', key: 'TutoNetwork' },
  { element: '#shared-button', key: 'TutoShared', palette: '#network-button', position: 'right' },
  { element: '#help-button', key: 'TutoHelp' },
  { element: '#stop-button', key: 'TutoStop' },
]

/** For who has never opened an activity: what all of them have. A press on the button that is shown leads on. */
export function startFirstTour(): void {
  const presses = new AbortController()
  const running = startTour(firstSteps, { drop: 'unseen', onEnd: () => presses.abort() })
  for (const { element } of firstSteps.filter((_, index) => firstSteps[index + 1]?.palette)) {
    document.querySelector(String(element))!.addEventListener(
      'click',
      ({ isTrusted }) => {
        if (isTrusted && firstSteps[running.index]?.element === element) running.next()
      },
      { signal: presses.signal },
    )
  }
}
