import type { IconProps } from './Icon.vue'

/** A picture in a popup, a filter box or a select box. */
export interface IconDescription {
  id: string | number
  /** Without a path there is no picture. */
  iconData?: string
  color?: number
  size?: number
  iconx?: number
  icony?: number
  isNative?: string
  disabled?: boolean
}

export interface PopupEntry {
  icon: IconDescription
  name: string
  disabled?: boolean
}

/** What a popup shows. Its owner may keep more in it. */
export interface PopupContent {
  id: string
  icon?: IconDescription
  name?: string
  title?: string
  itemList?: PopupEntry[]
  footerList?: PopupEntry[]
}

/** The picture as an icon's properties. The page may show the same picture elsewhere: it gets no id. */
export const iconProps = ({ iconData, color, size, iconx, icony, isNative }: IconDescription): IconProps => ({
  svgfile: iconData,
  color,
  size,
  x: iconx,
  y: icony,
  isNative,
  disableHoverEffect: true,
})

/** A choice in a filter box. Its owner may keep more in it and gets it back with the choice. */
export interface FilterEntry {
  icon?: IconDescription
  name?: string
}

export interface FilterBoxOptions<Entry extends FilterEntry = FilterEntry> extends FilterEntry {
  /** Stands above the list. */
  header?: string
  filterBoxList?: Entry[]
}
