/*
 * Builds a dialog from a fixed list of sections. For each section, in the order of the list, the
 * pictures are appended first, then the heading and one paragraph for each line.
 */
import { text } from 'vorla-web/components/text'
import { dialog } from 'vorla-web/dialog'

/** Pictures, the key of a heading, and what stands below it. */
const sections = [
  { pictures: ['hq_blue', 'target', 'tank_red'], heading: 'CaC', lines: () => ['Tembrolin'] },
  {
    pictures: ['tank_blue'],
    heading: 'Arts',
    // A function, so that the texts are looked up at each opening and not once when the module
    // loads.
    lines: () => [text('ArtToys'), text('ArtTrophy'), text('ArtButtons'), text('ArtLetters')],
  },
  { pictures: ['helo_blue'], heading: 'Music', lines: () => [text('MusicTunes')] },
  {
    pictures: ['soldier_blue'],
    heading: 'Sounds',
    lines: () => [text('SoundExplosion'), text('SoundMissed'), text('SoundVictory'), text('SoundDefeat')],
  },
]

export function showCredits(): void {
  const content = document.createElement('div')
  content.className = 'credits'
  for (const { pictures, heading, lines } of sections) {
    // The empty alt marks the pictures as decoration, which screen readers pass over.
    for (const name of pictures)
      content.append(Object.assign(new Image(), { src: `images/${name}.png`, alt: '' }))
    content.append(paragraph('h2', text(heading)), ...lines().map((line) => paragraph('p', line)))
  }
  dialog({ content, width: 'min(560px, 92vw)', closeOutside: true })
}

/**
 * Setting textContent keeps any markup in a text from being interpreted.
 */
const paragraph = (tag: 'h2' | 'p', textContent: string) =>
  Object.assign(document.createElement(tag), { textContent })
