import { onBeforeUnmount, onMounted, shallowRef, type Ref } from 'vue'
import { soon } from 'vorla-web/presses'
import type { PopupContent } from './popupContent.ts'

/** How long the pointer rests on an icon before its popup opens, and stays away before it closes. */
const timerPopupDuration = 1000

interface Area {
  isCursorInside(x: number, y: number): boolean
}

export interface PopupWidget extends Area {
  isShown: boolean
  show(x: number, y: number): void
  hide(): void
  /** Puts the keyboard on its first entry. */
  focus(): void
}

interface IconWidget extends Area {
  /** The icon lost its picture: it gets no popup. */
  fallback: boolean
}

interface Options {
  /** Pixels between the pointer and the popup. */
  offset: { x: number; y: number }
  /** Whether the popup stays open while the pointer rests on its icon. */
  iconKeepsOpen?: boolean
}

/**
 * The popup that opens beside an icon when the pointer rests on it: one popup and one timer for all
 * icons of a view.
 *
 *     const popup = useTemplateRef<PopupWidget>('popup')
 *     const { item, opens, leaves, hidePopup } = useHoverPopup(popup, { offset: { x: 6, y: 6 } })
 *
 *     <Icon v-for="…" ref="icons" v-on="opens(() => contentOf(activity), () => icons[i])" />
 *     <Popup ref="popup" :item="item" v-on="leaves" @itemis-clicked="…" />
 *
 * A finger that stays on the icon, the right button and the menu key open it too.
 */
export function useHoverPopup<Content extends PopupContent>(
  popup: Readonly<Ref<PopupWidget | null>>,
  { offset, iconKeepsOpen = true }: Options,
) {
  /** What the popup shows now, or showed last. */
  const item = shallowRef<Content>()
  let popupIcon: IconWidget | null | undefined
  let timer: number | undefined
  let openedFrom: HTMLElement | undefined
  let openedAt = 0

  function after(action: () => void) {
    clearTimeout(timer)
    timer = window.setTimeout(action, timerPopupDuration)
  }

  function showPopup(x: number, y: number, content: Content | undefined, icon?: IconWidget | null) {
    hidePopup()
    if (!content) return
    popupIcon = icon
    openedFrom = undefined
    item.value = { ...content } // a new object, also when the same content opens again
    popup.value?.show(x + offset.x, y + offset.y)
  }

  /** Closes unless the pointer left towards the popup or, where that counts, within the icon. */
  function removePopup(x: number, y: number) {
    if (popup.value?.isCursorInside(x, y)) return
    if (iconKeepsOpen && popupIcon?.isCursorInside(x, y)) return
    hidePopup()
  }

  function hidePopup() {
    clearTimeout(timer)
    if (document.activeElement?.closest('.popup')) openedFrom?.focus()
    popup.value?.hide()
  }

  /** The listeners of an icon. Its content is asked for when the popup opens. */
  function opens(content: () => Content | undefined, icon?: () => IconWidget | null | undefined) {
    const open = ({ clientX, clientY }: { clientX: number; clientY: number }) => {
      if (!icon?.()?.fallback) showPopup(clientX, clientY, content(), icon?.())
    }
    return {
      mouseenter: (event: MouseEvent) => after(() => open(event)),
      mouseleave: leaves.mouseleave,
      contextmenu: (event: MouseEvent) => {
        event.preventDefault()
        open(event.clientX || event.clientY ? event : middleOf(event.currentTarget as HTMLElement))
        openedFrom = event.currentTarget as HTMLElement
        openedAt = event.timeStamp
        popup.value?.focus()
      },
      touchstart: ({ touches }: TouchEvent) => after(() => touches[0] && open(touches[0])),
      pointercancel: () => clearTimeout(timer), // the finger scrolls
      touchend: (event: TouchEvent) => {
        clearTimeout(timer)
        // The finger that opened the popup doesn't press the icon as well.
        if (popup.value?.isShown) event.preventDefault()
      },
    }
  }

  /** The listeners of the popup itself. */
  const leaves = {
    mouseleave: ({ clientX, clientY }: MouseEvent) => after(() => removePopup(clientX, clientY)),
    focusout: ({ currentTarget, relatedTarget }: FocusEvent) => {
      if (!(currentTarget as Element).contains(relatedTarget as Node | null)) hidePopup()
    },
  }

  /** The tap was meant for the popup alone: in a full list, something else lies everywhere. */
  let closedByTap = false

  /** A finger doesn't leave: a press elsewhere closes the popup, and so does Escape. */
  function pressedElsewhere({ clientX, clientY, pointerType, target, timeStamp }: PointerEvent) {
    if (timeStamp - openedAt < soon && openedFrom?.contains(target as Node)) return // a double press is one
    const closes = !!popup.value?.isShown && !popup.value.isCursorInside(clientX, clientY)
    if (closes) hidePopup()
    closedByTap = closes && pointerType === 'touch'
  }
  function clicked(event: MouseEvent) {
    if (!closedByTap) return
    closedByTap = false
    event.preventDefault()
    event.stopPropagation()
  }
  function escaped({ key }: KeyboardEvent) {
    if (key === 'Escape' && popup.value?.isShown) hidePopup()
  }
  onMounted(() => {
    window.addEventListener('pointerdown', pressedElsewhere)
    window.addEventListener('click', clicked, true)
    window.addEventListener('keydown', escaped)
  })
  onBeforeUnmount(() => {
    clearTimeout(timer)
    window.removeEventListener('pointerdown', pressedElsewhere)
    window.removeEventListener('click', clicked, true)
    window.removeEventListener('keydown', escaped)
  })

  return { item, opens, leaves, hidePopup }
}

/** Where a click by keyboard counts as made. */
function middleOf(icon: HTMLElement) {
  const { x, y, width, height } = icon.getBoundingClientRect()
  return { clientX: x + width / 2, clientY: y + height / 2 }
}
