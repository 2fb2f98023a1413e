import type { Plugin } from 'vite'

/** A small drawing that the build has put into a style sheet. */
const inStyles = /url\("(data:image\/svg\+xml,[^"]+)"\)/g
const side = 55

/**
 * The browser opens every drawing of a style sheet as a page of its own: two milliseconds each, eight on a slow
 * machine, and a toolbar has twenty. So the drawings of one style sheet come in one file, where each has a name.
 */
export const drawingSheets = (): Plugin => ({
  name: 'tembrolin-drawing-sheets',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      const assets = Object.values(bundle).filter((file) => file.type === 'asset')
      const sheets = new Map<string, string>()
      for (const file of assets.filter(({ fileName }) => fileName.endsWith('.css'))) {
        const styles = String(file.source)
        const addresses = new Set(Array.from(styles.matchAll(inStyles), ([, address]) => address!))
        const drawings = new Map<string, string>()
        for (const address of addresses) {
          const drawing = placed(decodeURIComponent(address.slice(address.indexOf(',') + 1)), drawings.size)
          if (drawing) drawings.set(address, drawing)
        }
        if (drawings.size < 2) continue
        const sheet = this.getFileName(
          this.emitFile({ type: 'asset', name: 'drawings.svg', source: sheetOf([...drawings.values()]) }),
        )
        const names = [...drawings.keys()]
        file.source = styles.replace(inStyles, (whole, address) =>
          drawings.has(address)
            ? `url("${sheet.split('/').at(-1)}#${nameOf(names.indexOf(address))}")`
            : whole,
        )
        sheets.set(file.fileName, sheet)
      }
      // Asked for with the style sheet, they are there when the toolbar is first drawn.
      for (const page of assets.filter(({ fileName }) => /^activities\/.*\.html$/.test(fileName)))
        page.source = String(page.source).replace(
          /<link rel="stylesheet".*? href="(.*?)(assets\/.*?)">/g,
          (link, path, styles) =>
            sheets.has(styles)
              ? `<link rel="preload" as="image" href="${path}${sheets.get(styles)}">\n    ${link}`
              : link,
        )
    },
  },
})

const nameOf = (index: number) => `d${index}`

const sheetOf = (drawings: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}">${drawings.join('')}</svg>`

/**
 * The drawing at its place in the sheet, or nothing for one that stays in the styles. To colour it, `cutOut` of the
 * library's icons makes a file of it again.
 */
function placed(file: string, index: number): string | undefined {
  const [, stroke, fill] = /<!ENTITY stroke_color '(.*?)'>\s*<!ENTITY fill_color '(.*?)'>/.exec(file) ?? []
  const [, attributes = '', inside = ''] = /<svg([^>]*)>(.*)<\/svg>/s.exec(file) ?? []
  const viewBox = /viewBox='.*?'/.exec(attributes)?.[0]
  const drawing = inside.replace(/var\((--\w+-color),&\w+;\)/g, 'var($1)')
  const isUsual = attributes.includes(`width='${side}' height='${side}'`) && !/<svg| id=|&/.test(drawing)
  if (!stroke || !fill || !viewBox || !isUsual) return undefined
  const x = index * side
  return (
    `<view id="${nameOf(index)}" viewBox="${x} 0 ${side} ${side}"/>` +
    `<svg x="${x}" width="${side}" height="${side}" ${viewBox} style="--stroke-color:${stroke};--fill-color:${fill}">` +
    `${drawing}</svg>`
  )
}
