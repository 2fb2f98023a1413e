import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { announce } from 'vorla-web/kit/people'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import { fromParcel, toParcel, type News, type Parcel } from './messages'
import type { Play } from './play'

const fromEverybody: News['action'][] = ['paint', 'answer']

/** Everybody paints; who has been there longest leads the tour and the quiz. */
export function playTogether(play: Play, palette: PresencePalette, alone: () => void): void {
  let leads = false

  const session = shareSession<Parcel & { user: Peer }>({
    bundleId: 'org.kestwold.RedizArez',
    palette,
    ownMessages: true,
    onShared(host) {
      leads = host
      play.share({
        get led() {
          return session.shared && !session.host
        },
        me: session.me!,
        tell: (news) => session[news.action === 'syncAllPaintData' ? 'welcome' : 'send'](toParcel(news)),
      })
      if (!host && session.host) alone() // the others have left meanwhile
    },
    onAlone: alone,
    onMessage({ user, ...parcel }, isOwn) {
      const news = fromParcel({ ...parcel }, play.wanted)
      if (isOwn && news?.action !== 'paint') return
      if (!news || (user.networkId !== session.eldest && !fromEverybody.includes(news.action))) return
      play.hear(news.action === 'answer' ? { ...news, name: user.name } : news, isOwn)
    },
    onUser(change) {
      announce(change)
      play.addPlayer(change.user)
      if (session.host && change.move === 1) play.welcome()
      if (session.host && !leads) play.takeOver()
      leads = session.host
    },
    onClosed() {
      play.share(null)
      if (!leads) play.takeOver()
    },
  })
}
