/** Pictures that came together in one file: they are drawn at once, without a request for each. */
const loaded = new Set<string>()

export async function loadPictures(): Promise<void> {
  try {
    const response = await fetch('./pictures.svg')
    if (!response.ok) return
    const sheet = new DOMParser().parseFromString(await response.text(), 'image/svg+xml').documentElement
    for (const { id } of sheet.children) loaded.add(id)
    document.body.append(sheet)
  } catch (error) {
    console.log('Every picture comes by itself', error)
  }
}

/** Whether the picture is in the page already. */
export const isLoaded = (svgfile?: string): boolean => loaded.has(plain(svgfile))

/** What `<use>` draws. */
export const symbolOf = (svgfile: string): string =>
  isLoaded(svgfile) ? `#${plain(svgfile)}` : `${svgfile}#icon`

const plain = (svgfile = '') => svgfile.replace(/^\.\//, '')
