import type { Look } from 'vorla-web/board/view'
import { setType } from './drawing'
import { longestText, type Note } from './notes'

/** Opening a note ends with a click, and children press twice. */
const openingPress = 500
const width = 190
/** Of a note far away, a larger copy is written. */
const smallest = 0.75

interface Open {
  id: string
  /** As she found it: what she leaves alone, others may change. */
  text: string
  at: number
}

/** The field in which a note is written. It lies over the note. */
export function noteField(field: HTMLTextAreaElement, onDone: () => void) {
  let open: Open | null = null

  field.maxLength = longestText
  const fit = () => {
    const { size, height } = setType(field.value)
    field.style.fontSize = `${size}px`
    field.style.paddingTop = `${Math.max(0, (width - height) / 2)}px`
  }
  field.addEventListener('input', fit)
  field.addEventListener('keydown', ({ key }) => key === 'Escape' && onDone())
  field.addEventListener('click', ({ timeStamp }) => {
    const isPlain = field.selectionStart === field.selectionEnd
    if (open && isPlain && timeStamp - open.at > openingPress) onDone()
  })

  function write(text: string) {
    if (open) open.text = text
    field.value = text
    fit()
  }

  /** Over the note, and inside the window. */
  function place({ x, y }: Note, { pan, zoom }: Look) {
    const scale = Math.max(zoom, smallest)
    const { clientWidth, clientHeight } = field.parentElement!
    const inside = (middle: number, room: number) =>
      Math.max(0, Math.min(middle - (scale * width) / 2, room - scale * width))
    const left = inside(pan.x + zoom * x, clientWidth)
    const top = inside(pan.y + zoom * y, clientHeight)
    field.style.transform = `translate(${left}px, ${top}px) scale(${scale})`
  }

  return {
    place,
    /** The note that is being written. */
    get id() {
      return open?.id ?? null
    },
    /** What stood there before she wrote. */
    get found() {
      return open?.text
    },
    /** What she has written, if she has. */
    get written() {
      return open && field.value !== open.text ? field.value : null
    },
    open(id: string, note: Note, look: Look, isNew: boolean) {
      const { text, colour } = note
      open = { id, text, at: performance.now() }
      write(text)
      place(note, look)
      field.style.backgroundColor = colour
      field.hidden = false
      field.focus({ preventScroll: true })
      field.setSelectionRange(isNew ? 0 : text.length, text.length)
    },
    /** Others, or a press on another colour, have changed the note. */
    follow(note: Note, look: Look) {
      const { text, colour } = note
      field.style.backgroundColor = colour
      place(note, look)
      if (open && text !== open.text && [text, open.text].includes(field.value)) write(text)
    },
    close() {
      open = null
      field.hidden = true
    },
  }
}
