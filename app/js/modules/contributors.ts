import { colors, defaultPair } from 'vorla-web/colors'
import type { Peer } from 'vorla-web/presence'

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
export const getContributors = (): Peer[] =>
  names.map((name, index) => ({
    networkId: `nxx${index}`,
    name,
    colorvalue: index === 0 ? defaultPair : colors[Math.floor(Math.random() * colors.length)]!,
  }))
