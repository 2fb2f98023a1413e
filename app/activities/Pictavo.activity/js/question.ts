/*
 * Shows a dialog with a warning, a question and two buttons, and turns the answer into a promise.
 * Buttons and Escape only close the dialog; its onClosed alone settles the promise, so there is
 * one way out for all of them.
 */
import type { L10n } from 'vorla-web/l10n'
import { dialog } from 'vorla-web/notice'

/** Asks before something that can't be taken back. */
export function askToGoOn(l10n: L10n, question: string): Promise<boolean> {
  const content = document.createElement('div')
  content.className = 'question'
  const warning = document.createElement('b')
  warning.textContent = l10n.get('Warning')
  const text = document.createElement('p')
  text.textContent = question
  const answers = document.createElement('div')
  answers.className = 'answers'
  const cancel = answer('cancel', l10n.get('CancelChanges'))
  const goOn = answer('ok', l10n.get('Continue'))
  answers.append(cancel, goOn)
  content.append(warning, text, answers)

  return new Promise((resolve) => {
    const box = dialog({
      content,
      width: 'max(60%, 340px)',
      closeButton: false,
      // Closing without a result counts as a no.
      onClosed: (result) => resolve(!!result),
    })
    cancel.addEventListener('click', () => box.close(false))
    goOn.addEventListener('click', () => box.close(true))
    // The content has a parent only after dialog has taken it in, so this must come after that
    // call.
    content.parentElement!.addEventListener('keydown', ({ key }) => key === 'Escape' && box.close(false))
  })
}

function answer(kind: string, name: string): HTMLButtonElement {
  const button = document.createElement('button')
  button.type = 'button'
  button.className = `answer answer-${kind}`
  button.textContent = name
  return button
}
