import qrcode from 'qrcode-generator'

// Its own way of writing letters knows no accents.
qrcode.stringToBytes = (text) => [...new TextEncoder().encode(text)]

/** A code can only be read with four white squares around it. */
const margin = 4

/** The squares of a text's code row by row, the dark ones true; null when no code can hold so much. */
export function codeOf(text: string): boolean[][] | null {
  const code = qrcode(0, 'H')
  code.addData(text)
  try {
    code.make()
  } catch {
    return null
  }
  const places = Array.from({ length: code.getModuleCount() }, (_, place) => place)
  return places.map((row) => places.map((column) => code.isDark(row, column)))
}

/** The address of a PNG, about a thousand pixels wide. */
export function pictureOf(code: boolean[][]): string {
  const across = code.length + 2 * margin
  const square = Math.ceil(1000 / across)
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = across * square
  const context = canvas.getContext('2d')!
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.fillStyle = '#000000'
  code.forEach((row, y) =>
    row.forEach((dark, x) => {
      if (dark) context.fillRect((x + margin) * square, (y + margin) * square, square, square)
    }),
  )
  return canvas.toDataURL('image/png')
}
