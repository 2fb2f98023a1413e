/** Pictures that came together in one file, none with a request of its own: a `<symbol>` for each name. */
const symbols = new Map<string, string>()
/** Holds those that the page has drawn: parsing all would keep a slow machine from its first view. */
const drawn = document.createElementNS('http://www.w3.org/2000/svg', 'svg')

export async function loadPictures(): Promise<void> {
  try {
    const response = await fetch('./pictures.svg')
    if (!response.ok) return
    for (const [symbol, name] of (await response.text()).matchAll(/<symbol id="([^"]+)".*?<\/symbol>/gs))
      symbols.set(name!, symbol)
    drawn.style.display = 'none'
    document.body.append(drawn)
  } catch (error) {
    console.log('Every picture comes by itself', error)
  }
}

/** Whether the picture needs no request. */
export const isLoaded = (svgfile?: string): boolean => symbols.has(plain(svgfile))

/** What `<use>` draws. */
export function symbolOf(svgfile: string): string {
  const name = plain(svgfile)
  const symbol = symbols.get(name)
  if (!symbol) return `${svgfile}#icon`
  if (!document.getElementById(name)) drawn.insertAdjacentHTML('beforeend', symbol)
  return `#${name}`
}

const plain = (svgfile = '') => svgfile.replace(/^\.\//, '')
