import { byId } from './parts'

export interface Row {
  text: string
  /** Address of a picture, or a promise of one. */
  icon?: string | Promise<string>
  /** A square of colour in place of a picture. */
  colour?: string
  time?: string
  onChoose(): void
}

const atOnce = 30

let rows: Row[] = []
let shown = 0

/** Lists what can be chosen; a long list grows while it is scrolled. */
export function showRows(next: Row[]): void {
  rows = next
  shown = 0
  byId('journal-container').replaceChildren()
  byId('journal-empty').hidden = rows.length > 0
  showMore()
}

/** For a source's `onScroll`. */
export function growRows(): void {
  const { scrollTop, scrollHeight, clientHeight } = byId('journal-container')
  if (scrollTop + clientHeight > scrollHeight * 0.9) showMore()
}

function showMore() {
  byId('journal-container').append(...rows.slice(shown, shown + atOnce).map(line))
  shown += atOnce
}

function line({ text, icon, colour, time, onChoose }: Row): HTMLElement {
  const button = document.createElement('button')
  button.type = 'button'
  button.className = 'chooser-row'
  const tile = document.createElement(colour ? 'span' : 'img')
  tile.className = 'chooser-tile'
  if (colour) tile.style.backgroundColor = colour
  if (tile instanceof HTMLImageElement) {
    tile.alt = ''
    void Promise.resolve(icon ?? '').then((address) => (tile.src = address))
  }
  const title = document.createElement('b')
  title.textContent = text
  const age = document.createElement('span')
  age.textContent = time ?? ''
  button.append(tile, title, age)
  button.addEventListener('click', () => {
    button.classList.add('chosen')
    onChoose()
  })
  return button
}
