/** Base64 of the text's UTF-8 bytes. */
export const base64 = (text: string): string => base64OfBytes(new TextEncoder().encode(text))

export function base64OfBytes(bytes: Uint8Array): string {
  const parts: string[] = []
  for (let start = 0; start < bytes.length; start += 8192) {
    parts.push(String.fromCharCode(...bytes.subarray(start, start + 8192)))
  }
  return btoa(parts.join(''))
}
