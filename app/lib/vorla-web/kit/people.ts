import { generateYeffLogoWithColor } from '../graphics/icon'
import { pageTexts } from '../l10n'
import { notice } from '../notice'
import type { Peer } from '../peer'
import { say } from '../texts'

export interface AnnounceOptions {
  /** The whole sentence. If left out: who is here, in the page's own words ("PlayerJoin") if it has some, or has left. */
  text?: string
  height?: 30 | 40
  icon?: boolean
}

/** Tells that somebody has come or gone, with her person icon. */
export function announce(change: { user: Peer; move: number }, options: AnnounceOptions = {}): void {
  const { user, move } = change
  const { text = sentence(user, move), height = 40, icon = true } = options
  if (!icon) return notice(text)
  const box = document.createElement('div')
  Object.assign(box.style, { display: 'flex', alignItems: 'center', gap: '10px' })
  box.append(personIcon(user, height), text)
  notice(box)
}

function sentence({ name: user }: Peer, move: number): string {
  if (move < 0) return say('left', { user })
  return pageTexts()?.find('PlayerJoin', { user }) ?? say('came', { user })
}

/** Users with their icons, one below the other; with `onSelect` they can be pressed. */
export function userList(
  users: Peer[],
  { height = 30, onSelect }: { height?: number; onSelect?(user: Peer): void } = {},
): HTMLElement {
  const list = document.createElement('ul')
  list.className = 'user-list'
  list.append(
    ...users.map((user) => {
      const item = document.createElement('li')
      const line = onSelect ? document.createElement('button') : item
      line.append(personIcon(user, height), user.name)
      if (!onSelect) return item
      line.addEventListener('click', () => onSelect(user))
      item.append(line)
      return item
    }),
  )
  return list
}

function personIcon({ colorvalue }: Peer, height: number): HTMLImageElement {
  const icon = new Image()
  icon.src = generateYeffLogoWithColor(colorvalue)
  icon.alt = ''
  icon.style.height = `${height}px`
  return icon
}
