import { entryTitle } from 'vorla-web/activity/activity'
import { createUUID } from 'vorla-web/datastore'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import type { Run, SharedPage } from './commands'
import { chartActivity } from './exports'
import { SharedChart } from './sharedchart'

interface Message {
  user: Peer
  content: unknown
}

/** Lets several children make one chart; gives what changes it for all of them. */
export function shareChart(page: SharedPage, palette: PresencePalette): Run {
  const chart = new SharedChart(page, {
    get shared() {
      return session.shared
    },
    send: (content) => session.send({ content }),
  })

  const session = shareSession<Message>({
    bundleId: chartActivity,
    palette,
    compressed: true,
    ownMessages: true,
    onShared(host) {
      if (!host) return tellChart()
      // Who writes in a row stays in it when others take one out.
      for (const row of page.tabularData) row.key ??= createUUID()
    },
    onMessage({ user, content }) {
      const { activityTitle: before } = page
      chart.receive(user.networkId, content, user.networkId === session.me?.networkId)
      if (page.activityTitle !== before) entryTitle(page.activityTitle)
    },
    onUser(change) {
      announce(change)
      tellChart()
    },
  })
  const tellChart = () => chart.usersChanged(session.eldest ?? '', session.host)
  return chart.run
}
