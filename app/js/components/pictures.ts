/** Pictures that came together in one file: they are drawn at once, without a request for each. */
const loaded = new Set<string>()

export async function loadPictures(): Promise<void> {
  try {
    const response = await fetch('./pictures.svg')
    if (!response.ok) return
    document.body.insertAdjacentHTML('beforeend', await response.text())
    for (const { id } of document.body.lastElementChild!.children) loaded.add(id)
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
