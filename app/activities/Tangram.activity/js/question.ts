import type { L10n } from 'vorla-web/l10n'
import { dialog } from 'vorla-web/notice'

/** Asks before something that can't be undone. */
export function mayGo(l10n: L10n, question: string): Promise<boolean> {
  const content = document.createElement('div')
  content.className = 'question'
  const words = document.createElement('p')
  words.textContent = question
  const [keep, remove] = (['keep', 'remove'] as const).map((answer) => {
    const button = document.createElement('button')
    button.className = answer
    button.textContent = l10n.get(answer === 'keep' ? 'Keep' : 'Delete')
    return button
  }) as [HTMLButtonElement, HTMLButtonElement]
  content.append(words, keep, remove)
  return new Promise((resolve) => {
    const box = dialog({
      content,
      closeButton: false,
      closeOutside: true,
      onShown: () => keep.focus(),
      onClosed: (result) => resolve(result === true),
    })
    keep.addEventListener('click', () => box.close())
    remove.addEventListener('click', () => box.close(true))
  })
}
