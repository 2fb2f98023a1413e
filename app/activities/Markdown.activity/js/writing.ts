import { nextPoint, type Command, type Edit } from './commands'

export interface Writing {
  /** Carries out a command on what is selected. */
  run(command: Command, example: string): void
  /** Puts a text into the place of the selection. */
  insert(text: string): void
  undo(): void
  redo(): void
}

/** What is changed for the child is changed as if she had typed it: the browser's own undo takes it back. */
export function writeIn(area: HTMLTextAreaElement): Writing {
  function selected() {
    const { value: text, selectionStart: start, selectionEnd: end } = area
    return { text, start, end }
  }

  function carryOut({ from, to, insert, select }: Edit) {
    area.focus()
    area.setSelectionRange(from, to)
    document.execCommand(insert ? 'insertText' : 'delete', false, insert)
    area.setSelectionRange(...select)
    // Only taking the focus brings the cursor into view.
    area.blur()
    area.focus()
  }

  function takeStep(step: 'undo' | 'redo') {
    area.focus()
    document.execCommand(step)
  }

  area.addEventListener('keydown', (event) => {
    if (event.key !== 'Enter' || event.shiftKey || event.isComposing) return
    const edit = nextPoint(selected())
    if (!edit) return
    event.preventDefault()
    carryOut(edit)
  })

  return {
    run: (command, example) => carryOut(command(selected(), example)),
    insert(text) {
      const { start: from, end: to } = selected()
      carryOut({ from, to, insert: text, select: [from + text.length, from + text.length] })
    },
    undo: () => takeStep('undo'),
    redo: () => takeStep('redo'),
  }
}
