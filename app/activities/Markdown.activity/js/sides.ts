/** The text, and what it looks like. One of them is always there. */
const sides = [
  { part: 'wmd-panel', button: 'wmd-showHideEditor-button' },
  { part: 'wmd-preview-second', button: 'wmd-showHidePreview-button' },
]

/** Lets two buttons hide and show the sides; `onChange` hears whether the text can be written in. */
export function bindSides(onChange: (canWrite: boolean) => void): void {
  const parts = sides.map(({ part }) => document.getElementById(part)!)
  const buttons = sides.map(({ button }) => document.getElementById(button)!)
  const show = () => {
    buttons.forEach((button, side) => {
      button.classList.toggle('active', !parts[side]!.hidden)
      button.ariaPressed = String(!parts[side]!.hidden)
    })
    onChange(!parts[0]!.hidden)
  }
  buttons.forEach((button, side) =>
    button.addEventListener('click', () => {
      parts[side]!.hidden = !parts[side]!.hidden
      if (parts.every(({ hidden }) => hidden)) parts[1 - side]!.hidden = false
      show()
    }),
  )
  show()
}
