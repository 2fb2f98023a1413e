import { expect, it, vi } from 'vitest'
import { generateIconWithColors } from '../../app/lib/vorla-web/graphics/icon.ts'
import { drawingSheets } from './drawings.ts'

const drawing = (path: string) =>
  "<!DOCTYPE svg [ <!ENTITY stroke_color '#111111'><!ENTITY fill_color '#EEEEEE'> ]>" +
  "<svg xmlns='http://www.w3.org/2000/svg' width='55' height='55' viewBox='0 0 24 24'>" +
  `<path fill='var(--fill-color,&fill_color;)' stroke='var(--stroke-color,&stroke_color;)' d='${path}'/></svg>`
const ruleOf = (name: string, file: string) =>
  `#${name}{background-image:url("data:image/svg+xml,${encodeURIComponent(file).replaceAll("'", '%27')}")}`

/** What the build makes of a style sheet: the styles, and the files beside them. */
function built(source: string) {
  const styles = { type: 'asset', fileName: 'assets/toolbar.css', source }
  const files: Record<string, string> = {}
  const build = {
    emitFile: (file: { name: string; source: string }) => ((files[file.name] = file.source), file.name),
    getFileName: (name: string) => `assets/${name}`,
  }
  const { generateBundle } = drawingSheets() as unknown as {
    generateBundle: { handler(options: object, bundle: object): void }
  }
  generateBundle.handler.call(build, {}, { [styles.fileName]: styles })
  return { styles: styles.source, files }
}

it('lays the drawings of a toolbar into one file, and a button can still take the colours of a child', async () => {
  const odd = "<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9' viewBox='0 0 9 9'></svg>"
  const { styles, files } = built(
    ruleOf('pen', drawing('M1 1')) + ruleOf('odd', odd) + ruleOf('share', drawing('M2 2')),
  )
  expect(styles).toContain('#pen{background-image:url("drawings.svg#d0")}')
  expect(styles).toContain('#odd{background-image:url("data:')
  expect(styles).toContain('#share{background-image:url("drawings.svg#d1")}')

  vi.stubGlobal('fetch', async () => new Response(files['drawings.svg']))
  const colored = await generateIconWithColors('assets/drawings.svg#d1', {
    stroke: '#FF0000',
    fill: '#00FF00',
  })
  const file = atob(colored.split(',')[1]!)
  expect(file).toContain('<!ENTITY stroke_color "#FF0000"><!ENTITY fill_color "#00FF00">')
  expect(file).toContain("d='M2 2'")
  expect(file).not.toContain('M1 1')
})
