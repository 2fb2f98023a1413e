import { colors, defaultPair, type Pair } from 'vorla-web/colors'

export interface Contributor {
  networkId: string
  name: string
  colorvalue: Pair
}

// Whose work children see, hear and use here.
const names = [
  'Tembrolin',
  'Fluent Emoji',
  'Noto Emoji',
  'Tabler Icons',
  'eSpeak NG',
  'Vue',
  'i18next',
  'Driver.js',
  'Chart.js',
  'Quill',
  'jsPDF',
  'Fastify',
]

/** The neighbourhood shows them like children who are online, each time in other colours. */
export const getContributors = (): Contributor[] =>
  names.map((name, index) => ({
    networkId: `nxx${index}`,
    name,
    colorvalue: index === 0 ? defaultPair : colors[Math.floor(Math.random() * colors.length)]!,
  }))
