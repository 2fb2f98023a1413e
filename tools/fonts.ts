import { existsSync, readFileSync, writeFileSync } from 'node:fs'

/** The fonts that documents name, and the free look-alike that ships for machines without them. */
const fonts: { family: string; file: string }[] = [
  { family: 'Arial', file: 'arimo' },
  { family: 'Comic Sans MS', file: 'comic-neue' },
  { family: 'Verdana', file: 'dejavu-sans' },
  { family: 'Times New Roman', file: 'tinos' },
  { family: 'Courier New', file: 'cousine' },
  { family: 'Lucida Console', file: 'dejavu-mono' },
  { family: 'Impact', file: 'anton' },
  { family: 'Georgia', file: 'gelasio' },
]

/**
 * The suffix completes the full name that local() looks for, such as "Arial Bold Italic".
 */
const styles = [
  { weight: 400, style: 'normal', suffix: '' },
  { weight: 400, style: 'italic', suffix: ' Italic' },
  { weight: 700, style: 'normal', suffix: ' Bold' },
  { weight: 700, style: 'italic', suffix: ' Bold Italic' },
]

const faces = fonts.flatMap(({ family, file }) => {
  const folder = `node_modules/@fontsource/${file}`
  const ranges = JSON.parse(readFileSync(`${folder}/unicode.json`, 'utf8')) as Record<string, string>
  // Latin has to come first: where ranges overlap, browsers prefer the later rule, so the limited
  // ones still get their letters.
  return styles.flatMap(({ weight, style, suffix }) =>
    ['latin', 'latin-ext', 'vietnamese'].flatMap((letters) => {
      const name = `${file}-${letters}-${weight}-${style}.woff2`
      if (!existsSync(`${folder}/files/${name}`)) return []
      // Without a range, the first file stands for all letters that a font of the machine may have.
      const range = letters === 'latin' ? '' : ` unicode-range: ${ranges[letters]};`
      return (
        `@font-face { font-family: '${family}'; font-weight: ${weight}; font-style: ${style}; font-display: block; ` +
        `src: local('${family}${suffix}'), url('@fontsource/${file}/files/${name}') format('woff2');${range} }`
      )
    }),
  )
})

const intro = '/* The eight fonts of documents, on every machine. Made by tools/fonts.ts. */'
writeFileSync('app/lib/vorla-web/graphics/css/fonts.css', `${[intro, ...faces].join('\n')}\n`)
