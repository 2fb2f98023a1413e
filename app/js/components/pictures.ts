import { loadText } from 'vorla-web/kit/files'

/** Pictures that came together in one file, none with a request of its own: a `<symbol>` for each name. */
let sheet = ''
/** Holds those that the page has drawn: parsing all would keep a slow machine from its first view. */
const drawn = document.createElementNS('http://www.w3.org/2000/svg', 'svg')
const names = new Set<string>()
/** A view asks for thirty at once: they are parsed in one go when it stands. */
let asked = ''

export async function loadPictures(): Promise<void> {
  try {
    sheet = await loadText('./pictures.svg')
    drawn.style.display = 'none'
    document.body.append(drawn)
  } catch (error) {
    console.log('Every picture comes by itself', error)
  }
}

/** What `<use>` draws. */
export function symbolOf(svgfile: string): string {
  const name = svgfile.replace(/^\.\//, '')
  if (!names.has(name)) {
    const place = sheet.indexOf(`<symbol id="${name}"`)
    if (place < 0) return `${svgfile}#icon`
    names.add(name)
    if (!asked) queueMicrotask(drawAsked)
    asked += sheet.slice(place, sheet.indexOf('</symbol>', place) + '</symbol>'.length)
  }
  return `#${name}`
}

function drawAsked() {
  drawn.insertAdjacentHTML('beforeend', asked)
  asked = ''
}

/** Whether the picture needs no request. */
export const isAtHand = (svgfile: string): boolean => symbolOf(svgfile).startsWith('#')
