/*
 * Shows a dialog with one picture button for each kind a pawn can become, and hands the chosen
 * kind to `onChosen` after closing.
 */
import { dialog, type Dialog } from 'vorla-web/dialog'
import { pictureOf } from './pieces'
import { promotions, type Side } from './position'

/**
 * Matched by index with `promotions`, so both lists must keep the order queen, rook, bishop,
 * knight.
 */
const signs = ['♛', '♜', '♝', '♞']

/** Asks what a pawn becomes; closed without an answer, the pawn stays where it was. */
export function askPromotion(title: string, side: Side, onChosen: (kind: number) => void): Dialog {
  const content = document.createElement('div')
  content.className = 'promotion'
  const heading = document.createElement('h2')
  heading.textContent = title
  const choices = promotions.map((kind, at) => {
    const button = document.createElement('button')
    button.ariaLabel = signs[at]!
    button.style.backgroundImage = `url("${pictureOf(kind + side)}")`
    button.addEventListener('click', () => {
      box.close()
      // The kind goes out without its colour, as `Move.promotion` wants it.
      onChosen(kind)
    })
    return button
  })
  content.append(heading, ...choices)
  const box = dialog({ content })
  return box
}
