import type { IconDescription, PopupContent } from '../../components/popupContent'

/** The popup of the child's own icon. */
export interface OwnerPopupOptions {
  name: string
  color: number
  /** Ids of its head and of the row that opens the settings: every view has its own. */
  head: string
  settings: string
  /** Only the program's own window can be closed from here. */
  quit?: boolean
  t: (key: string) => string
}

export function ownerPopup({ name, color, head, settings, quit, t }: OwnerPopupOptions): PopupContent {
  const row = (id: string, iconData: string, key: string) => {
    const icon: IconDescription = { id, iconData, color: 256, size: 20 }
    return { icon, name: t(key) }
  }
  return {
    id: 'buddy',
    icon: { id: head, iconData: './icons/owner-icon.svg', color, size: 40 },
    name,
    itemList: [
      row(settings, './icons/preferences-system.svg', 'MySettings'),
      row('shutdown', './icons/system-shutdown.svg', 'Logoff'),
      ...(quit ? [row('quit', './lib/vorla-web/graphics/icons/actions/activity-stop.svg', 'Quit')] : []),
    ],
  }
}
