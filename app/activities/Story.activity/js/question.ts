import { dialog } from 'vorla-web/notice'

interface Answer {
  id: string
  text: string
  icon: string
}

/** One plain question; true for the first answer. Closing the box is the second one. */
export function ask(question: string, yes: Answer, no: Answer): Promise<boolean> {
  const content = document.createElement('div')
  content.className = 'question'
  const words = document.createElement('p')
  words.textContent = question
  content.append(words)
  return new Promise((resolve) => {
    const box = dialog({ content, closeButton: false, closeOutside: true, onClosed: (yes) => resolve(!!yes) })
    for (const answer of [yes, no]) {
      const button = document.createElement('button')
      button.id = answer.id
      button.textContent = answer.text
      button.style.backgroundImage = `url("${answer.icon}")`
      button.addEventListener('click', () => box.close(answer === yes))
      content.append(button)
    }
  })
}
