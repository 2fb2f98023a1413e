import { keyName } from './kit/keys'

const modifiers = { Ctrl: 'ctrlKey', Alt: 'altKey', Shift: 'shiftKey', Meta: 'metaKey' } as const

/** Calls back when the key is pressed together with the modifier, whatever has the focus. */
export function add(modifier: keyof typeof modifiers, key: string, callback: () => void): void {
  window.addEventListener('keydown', (event) => {
    if (!event[modifiers[modifier]] || keyName(event) !== key.toLowerCase()) return
    event.preventDefault()
    callback()
  })
}
