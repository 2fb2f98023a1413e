import type { Bubble, Bubbles } from '../tours'

export const firstTour: Bubbles = () => [
  {
    key: 'TutoInitIntro',
    element: '.first-screen-choices',
    position: 'bottom',
    content: 'TutoInitIntroTitleIntroContent',
    icon: { svgfile: './icons/owner-icon.svg', color: 20 },
  },
  { key: 'TutoInitNewUser', element: '#newuser-icon', position: 'left' },
  { key: 'TutoInitLogin', element: '#login-icon', position: 'right' },
  { key: 'TutoInitHistory', element: '.previoususer', position: 'bottom' },
  { key: 'TutoInitHelp', element: '#help-icon', position: 'bottom' },
  { key: 'TutoInitStop', element: '#stop-icon', position: 'bottom' },
]

export const loginTour: Bubbles = ({ index = -1, createMode }) => {
  const steps: Bubble[][] = [
    [{ key: 'TutoInitServer', element: '#serverbox', position: 'bottom' }, ...buttons],
    [
      { key: createMode ? 'TutoInitNameNew' : 'TutoInitName', element: '#namebox', position: 'bottom' },
      ...buttons,
    ],
    [
      {
        key: createMode ? 'TutoInitPasswordNew' : 'TutoInitPassword',
        element: '#passbox',
        position: 'right',
      },
      ...buttons,
    ],
    [{ key: 'TutoInitColor', element: '#buddy_icon', position: 'right' }, ...buttons],
    [
      { key: 'TutoInitCookie' },
      { key: 'TutoInitDecline', element: '#previous', position: 'top' },
      { key: 'TutoInitAccept', element: '#next', position: 'top' },
    ],
  ]
  return steps[index] ?? []
}

const buttons: Bubble[] = [
  { key: 'TutoInitPrevious', element: '#previous', position: 'top' },
  { key: 'TutoInitNext', element: '#next', position: 'top' },
]
