/** A button below a question. */
export function choice(name: string, text: string, onClick: () => void): HTMLButtonElement {
  const button = document.createElement('button')
  button.className = `choice ${name}`
  button.textContent = text
  button.addEventListener('click', onClick)
  return button
}
