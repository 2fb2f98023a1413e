import { entryTitle } from 'vorla-web/activity/activity'
import { createUUID } from 'vorla-web/datastore'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { fields } from 'vorla-web/kit/checks'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import type { Run, SharedPage } from './commands'
import { chartActivity } from './exports'
import { SharedChart, type Command } from './sharedchart'

interface Message {
  user: Peer
  content: unknown
  arrivals: Command['arrivals']
}

/** Lets several children make one chart; gives what changes it for all of them. */
export function shareChart(page: SharedPage, palette: PresencePalette): Run {
  /** Rows that this child has added before her line stood: the chart of the others comes without them. */
  let early = new Set<string>()
  const chart = new SharedChart(page, {
    get shared() {
      return session.shared
    },
    send: ({ arrivals, ...content }) => session.send({ content, arrivals }),
  })

  const session = shareSession<Message>({
    bundleId: chartActivity,
    palette,
    compressed: true,
    ownMessages: true,
    onShared(host) {
      if (!host) {
        early = new Set(page.tabularData.flatMap(({ key }) => key ?? []))
        return tellChart()
      }
      // Who writes in a row stays in it when others take one out.
      for (const row of page.tabularData) row.key ??= createUUID()
    },
    onMessage({ user, content }, isOwn) {
      const { activityTitle: before } = page
      const rows = page.tabularData.filter(({ key }) => key && early.has(key))
      chart.receive(user.networkId, content, isOwn)
      if (!isOwn && fields(content)['action'] === 'init') {
        early.clear()
        for (const obj of rows) chart.run('addTableData', { obj, idx: page.tabularData.length })
      }
      if (page.activityTitle !== before) entryTitle(page.activityTitle)
    },
    onUser(change) {
      announce(change)
      tellChart()
    },
  })
  const tellChart = () => chart.usersChanged(session.eldest ?? '', session.host, session.arrivals)
  return chart.run
}
