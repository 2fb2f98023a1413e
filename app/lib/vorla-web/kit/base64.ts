/** Base64 of the text's UTF-8 bytes. */
export const base64 = (text: string): string => base64OfBytes(new TextEncoder().encode(text))

export function base64OfBytes(bytes: Uint8Array): string {
  const parts: string[] = []
  for (let start = 0; start < bytes.length; start += 8192) {
    parts.push(String.fromCharCode(...bytes.subarray(start, start + 8192)))
  }
  return btoa(parts.join(''))
}

/** The file in a data address, piece by piece: of a film, `fetch` would make it ten times as slowly. */
export function toBlob(dataUrl: string, type: string): Blob {
  const start = dataUrl.indexOf('base64,')
  if (start < 0) throw new Error('The content is no file')
  const text = dataUrl.slice(start + 'base64,'.length).replace(/[^A-Za-z0-9+/]/g, '')
  const pieces: Uint8Array<ArrayBuffer>[] = []
  const length = 64 * 1024 // whole groups of four
  for (let at = 0; at < text.length; at += length) {
    const letters = atob(text.slice(at, at + length))
    const piece = new Uint8Array(letters.length)
    for (let place = 0; place < piece.length; place++) piece[place] = letters.charCodeAt(place)
    pieces.push(piece)
  }
  return new Blob(pieces, { type })
}
