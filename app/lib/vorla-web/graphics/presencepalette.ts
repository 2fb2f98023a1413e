import { environment } from '../env'
import { userList } from '../kit/people'
import { inUserLanguage } from '../l10n'
import { notice } from '../notice'
import type { Peer } from '../peer'
import client, { type PresenceClient } from '../presence'
import { say, texts } from '../texts'
import alone from './icons/actions/zoom-home.svg'
import together from './icons/actions/zoom-neighborhood.svg'
import { Palette } from './palette'

const connectionCheck = 1500
/** Long enough to read what to do. */
const lostShown = 7000

/** In English until the page has its own texts, which may be before or after there is a palette. */
let words = texts.en
window.addEventListener('localized', () => (words = inUserLanguage(texts)))

/**
 * The palette of the network button: work alone or together, and with whom. It raises "shared" when the
 * user wants to share; the page then creates the shared activity.
 */
export class PresencePalette extends Palette {
  /** Replaced by pages that keep a list of their own: all members, the one who shared first. */
  onUsersListChanged: (users: Peer[]) => void = () => {}

  /** What somebody reads who has lost the others; pages may know how she finds them again. */
  lostText = () => say('notShared')

  private shared = false
  private sharedHere = false
  private together = false
  private readonly heading = element('div', 'private-text', 'network-text')
  private readonly aloneButton = element('button', 'private-button', 'toolbutton')
  private readonly togetherButton = element('button', 'shared-button', 'toolbutton')
  private readonly usersLine = element('hr', 'hr-users')
  private usersList: HTMLElement = element('ul', 'users-list')
  private readonly unwatch: () => void
  private readonly checking: ReturnType<typeof setInterval>

  constructor(
    button: HTMLElement,
    primaryText?: string | null,
    private readonly presence: PresenceClient = client,
  ) {
    super(button, primaryText)
    const buttons = element('div', '', 'network-buttons')
    buttons.append(this.aloneButton, this.togetherButton)
    const users = element('div', 'presence-users')
    users.append(this.usersLine, this.usersList)
    this.setContent([this.heading, element('hr'), buttons, users])

    this.aloneButton.addEventListener('click', () => this.setShared(false))
    this.togetherButton.addEventListener('click', () => this.share())
    window.addEventListener('localized', this.label)
    this.unwatch = presence.watchMembers((members) => {
      if (members.length > 0) this.together = this.shared
      this.showMembers(members)
      this.onUsersListChanged(members)
    })
    this.checking = setInterval(() => this.checkConnection(), connectionCheck)

    this.setShared(Boolean(environment().sharedId ?? presence.getSharedInfo()))
  }

  /** What the button for working together does; pages may have another one for it. */
  share(): void {
    if (this.shared) return
    if (this.togetherButton.disabled) return notice(this.lostText(), { ms: lostShown, replace: true })
    this.setShared(true)
    this.sharedHere = true
    this.emit('shared', {}, { bubbles: true, cancelable: true })
  }

  /** Shows the one state or the other; raises nothing. */
  setShared(shared: boolean): void {
    this.shared = shared
    if (!shared) this.together = false
    this.aloneButton.disabled = this.togetherButton.disabled = shared
    this.aloneButton.ariaPressed = String(!shared)
    this.togetherButton.ariaPressed = String(shared)
    this.invoker.style.backgroundImage = `url("${shared ? together : alone}")`
    this.label()
    this.showMembers(shared ? this.presence.members : [])
  }

  override remove(): void {
    super.remove()
    clearInterval(this.checking)
    this.unwatch()
    window.removeEventListener('localized', this.label)
  }

  private label = () => {
    this.heading.textContent = this.shared ? words.shared : words.private
    this.aloneButton.title = words.private
    this.togetherButton.title = words.shared
  }

  /** Who has lost the others is told so, and can't share again on this page. */
  private checkConnection() {
    if (this.presence.isConnected()) {
      this.together = this.shared
      return
    }
    if (this.presence.isConnecting() || (!this.sharedHere && !this.together)) return
    if (this.together) notice(this.lostText(), { ms: lostShown })
    if (this.shared) this.setShared(false)
    this.aloneButton.disabled = this.togetherButton.disabled = true
  }

  private showMembers(members: Peer[]) {
    const myself = environment().user?.networkId
    const others = this.shared ? members.filter(({ networkId }) => networkId !== myself) : []
    this.usersLine.hidden = others.length === 0
    const list = userList(others)
    list.id = 'users-list'
    this.usersList.replaceWith(list) // goes nowhere when the page shows a list of its own
    this.usersList = list
  }
}

function element<K extends keyof HTMLElementTagNameMap>(tag: K, id = '', className = '') {
  const made = document.createElement(tag)
  if (id) made.id = id
  if (className) made.className = className
  return made
}
