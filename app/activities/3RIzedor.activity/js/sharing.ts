import { createUUID } from 'vorla-web/datastore'
import type { PresencePalette } from 'vorla-web/graphics/presencepalette'
import { shareSession } from 'vorla-web/kit/session'
import type { Peer } from 'vorla-web/peer'
import type { Game } from './game'
import { fromParcel, toParcel, type News, type Parcel } from './messages'

/** Also her own ones count: so the last that was said holds for everybody, in whatever order it arrives. */
const saidForAll = ['positions', 'changeBg']

/** In milliseconds: by then, what fell when a newcomer came has come to rest for her too. */
const laterCheck = 4500

/** Lets several children throw dice on one board. */
export function shareBoard(game: Game, palette: PresencePalette): void {
  /** What a newcomer hears before she gets the board: it may be older. Null for everybody else. */
  let meanwhile: News[] | null = []

  const session = shareSession<Parcel & { user: Peer }>({
    bundleId: 'org.kestwold.3RIzedor',
    palette,
    ownMessages: true,
    onShared(host) {
      if (host) meanwhile = null
      else game.tellDice() // she may have been quicker than the line
    },
    onMessage(parcel, isMine) {
      const news = fromParcel({ ...parcel }, createUUID)
      if (isMine && news?.action === 'add') return game.putLast(news.die.id)
      if (!news || (isMine && !saidForAll.includes(news.action))) return
      if (news.action !== 'init') {
        if (news.action !== 'add') meanwhile?.push(news)
        return game.hear(news)
      }
      if (!meanwhile) return
      game.layOut(news.board, news.dice)
      for (const later of meanwhile) game.hear(later)
      meanwhile = null
    },
    onUser() {
      if (!session.host) return
      meanwhile = null
      session.welcome(toParcel({ action: 'init', dice: game.dice, board: game.board }))
      tellPositionsLater()
    },
  })

  /** Who wakes up after a while first hears what the others have thrown: else she would lay it back. */
  function tellPositionsLater() {
    const begin = Date.now() // the page's own clock may stand still meanwhile
    const hasSlept = () => Date.now() - begin > 2 * laterCheck
    setTimeout(() => (hasSlept() ? tellPositionsLater() : game.tellPositions()), laterCheck)
  }

  game.onNews = (news) => session.send(toParcel(news))
}
