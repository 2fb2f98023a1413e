import type { Bubbles } from '../tours'
import { getUser } from '../../modules/user/record'

export const neighbourhoodTour: Bubbles = () => {
  const own = `#${CSS.escape(`u-${getUser()?.networkId}`)}`
  const others = `.neighborhood .user-icon:not(${own}, #u-network-server)`
  const launched = 'tembrolinOS' in window
  return [
    {
      key: 'TutoNeighborIntro',
      content: launched ? 'TutoNeighborIntroContent2' : 'TutoNeighborIntroContent',
    },
    { key: 'TutoNeighborUser', element: own, position: 'right' },
    { key: 'TutoNeighborServer', element: '#u-network-server', position: 'auto' },
    { key: 'TutoNeighborOther', element: others, position: 'auto' },
    { key: 'TutoNeighborActivity', element: '.activity-icon', position: 'auto' },
    { key: 'TutoGotoHome', element: '#view_home_button', position: 'bottom' },
  ]
}
