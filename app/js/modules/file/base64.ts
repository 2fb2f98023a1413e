/** The bytes of a data address, piece by piece: a video would be too long for one list of numbers. */
export function toBlob(dataUrl: string, type: string): Blob {
  const start = dataUrl.indexOf('base64,')
  if (start < 0) throw new Error('The content is no file')
  const text = dataUrl.slice(start + 'base64,'.length).replace(/[^A-Za-z0-9+/]/g, '')
  const pieces: Uint8Array<ArrayBuffer>[] = []
  const length = 64 * 1024 // whole groups of four
  for (let at = 0; at < text.length; at += length) {
    pieces.push(Uint8Array.from(atob(text.slice(at, at + length)), (letter) => letter.charCodeAt(0)))
  }
  return new Blob(pieces, { type })
}
