import { dialog } from '../dialog'
import cross from '../graphics/icons/actions/dialog-cancel.svg'

export interface Answer {
  text: string
  /** Address of its picture. */
  icon?: string
}

/** Asks before something that can't be taken back. False also when the child closes the box. */
export function mayGo(question: string, answers: { keep: Answer; remove: Answer }): Promise<boolean> {
  const content = document.createElement('div')
  content.className = 'may-go'
  const words = document.createElement('p')
  words.textContent = question
  content.append(words)
  return new Promise((resolve) => {
    const box = dialog({
      content,
      closeButton: false,
      closeOutside: true,
      onClosed: (may) => resolve(may === true),
    })
    for (const name of ['keep', 'remove'] as const) {
      const { text, icon = cross } = answers[name]
      const button = document.createElement('button')
      Object.assign(button, { type: 'button', className: name, textContent: text })
      button.style.backgroundImage = `url("${icon}")`
      button.addEventListener('click', () => box.close(name === 'remove'))
      content.append(button)
    }
    content.querySelector('button')!.focus()
  })
}
