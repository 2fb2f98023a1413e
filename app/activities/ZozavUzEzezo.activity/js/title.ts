import { brightColour } from './colours'

/** Writes a name with a colour for each letter. */
export function drawTitle(place: HTMLElement, name: string) {
  const letters = [...name].map((letter) => {
    const coloured = document.createElement('span')
    coloured.textContent = letter
    coloured.style.color = brightColour()
    return coloured
  })
  place.replaceChildren(...letters)
}
