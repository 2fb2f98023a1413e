import type { FilterBoxOptions, IconDescription, PopupContent } from '../popupContent.ts'

const product = (name: string, price: number, category: string) => ({ name, price, category })

export const products = [
  product('Keyboard', 44, 'Accessories'),
  product('Mouse', 20, 'Accessories'),
  product('Monitor', 399, 'Accessories'),
  product('Small Laptop', 599, 'Laptop'),
  product('Large Laptop', 899, 'Laptop'),
  product('Pencil Box', 6, 'Stationary'),
  product('Pen', 2, 'Stationary'),
  product('USB Cable', 7, 'Accessories'),
  product('Eraser', 2, 'Stationary'),
  product('Highlighter', 5, 'Stationary'),
]

const picture = (id: number, name: string, color: number, size = 20): IconDescription => ({
  id,
  iconData: `icons/${name}.svg`,
  color,
  size,
})

const popup = (id: number, icon: string, name: string, color: number): PopupContent => ({
  id: String(id),
  icon: picture(id, icon, color, 30),
  name,
  title: `${name} Activity`,
  itemList: [
    { icon: picture(id * 10 + 1, icon, color), name: 'item1' },
    { icon: picture(id * 10 + 2, icon, color), name: 'item2' },
  ],
  footerList: [{ icon: picture(id * 10 + 3, icon, 1024), name: 'footer1' }],
})

export const popupDummyData: Record<string, PopupContent> = {
  4: popup(4, 'star', 'Star', 65),
  5: popup(5, 'write', 'Write', 95),
}

const itemIcons = ['owner-icon', 'abcd', 'write', 'star', 'abcd']

export const selectBoxDummyData: PopupContent = {
  id: '7',
  icon: picture(8, 'star', 65),
  name: 'Star',
  itemList: itemIcons.map((icon, index) => ({
    icon: picture(9 + index, icon, 65),
    name: `item${index + 1}`,
  })),
}

export const filterBox1Data: FilterBoxOptions = {
  icon: picture(14, 'abcd', 1024),
  name: 'abcd',
  header: 'Select Filter',
  filterBoxList: itemIcons.map((icon, index) => ({
    icon: picture(15 + index, icon, 1024),
    name: `item${index + 1}`,
  })),
}

export const filterBox2Data: FilterBoxOptions = {
  icon: picture(21, 'star', 1024),
  name: 'Star',
  header: 'Select Display',
  filterBoxList: itemIcons.map((_, index) => ({ name: `item${index + 1}` })),
}

export const settings = [
  { name: 'About me', icon: 'owner-icon' },
  { name: 'About my computer', icon: 'module-about_my_computer' },
  { name: 'About my server', icon: 'cloud-settings' },
  { name: 'My privacy', icon: 'privacy' },
  { name: 'My security', icon: 'login-icon' },
  { name: 'Language', icon: 'module-language' },
]

export const computerData = {
  tembrolinVersion: '0.0.1',
  clientName: 'User Name',
  browser: 'Firefox',
  browserVersion: '107.0',
  useragent: 'xxx',
  storage: '27994 bytes - 27 Kb',
}

export const languages = {
  English: 'en',
  French: 'fr',
  Spanish: 'es',
  German: 'de',
  Portuguese: 'pt',
  Igbo: 'ibo',
  Polish: 'pl',
  Arabic: 'ar',
  Yoruba: 'yor',
}
