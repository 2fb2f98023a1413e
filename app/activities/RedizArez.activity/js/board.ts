import { generateYeffLogoWithColor } from 'vorla-web/graphics/icon'
import type { Player } from './messages'

/** Who has found how many parts; null when nobody plays. */
export function showLeaderboard(players: Player[] | null): void {
  const table = document.getElementById('leaderboard') as HTMLTableElement
  table.hidden = !players
  const best = [...(players ?? [])].sort(([, one], [, other]) => other - one)
  table.replaceChildren(
    ...best.map(([name, score, colours]) => {
      const row = document.createElement('tr')
      const icon = Object.assign(new Image(30, 30), { src: generateYeffLogoWithColor(colours), alt: '' })
      row.insertCell().append(icon)
      row.insertCell().append(name)
      row.insertCell().append(String(score))
      return row
    }),
  )
}

let hiding: ReturnType<typeof setTimeout> | undefined

/** One text over the body; without `ms` it stays until the next one. */
export function showMessage(text: string | null, ms?: number): void {
  const box = document.getElementById('message')!
  clearTimeout(hiding)
  box.hidden = text === null
  box.textContent = text
  if (ms) hiding = setTimeout(() => showMessage(null), ms)
}
