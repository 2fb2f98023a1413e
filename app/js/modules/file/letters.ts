import { language } from '../localization'

/** Unless told otherwise, spreadsheets still write CSV in the old letters of the computer's language. */
const oldLetters: Record<string, string> = { ar: 'windows-1256', ja: 'shift_jis', pl: 'windows-1250' }

export async function textOf(file: Blob): Promise<string> {
  const bytes = new Uint8Array(await file.arrayBuffer())
  const read = (letters: string) => new TextDecoder(letters).decode(bytes)
  // What Windows calls “Unicode” begins with this mark.
  if (bytes[0] === 0xff && bytes[1] === 0xfe) return read('utf-16le')
  const text = read('utf-8')
  const count = (letters: RegExp) => text.match(letters)?.length ?? 0
  // A single broken letter, such as a last one that was cut, doesn't make the others old.
  const broken = count(/\uFFFD/g)
  const isOld = broken && broken > count(/[^\0-\x7F\uFFFD]/g)
  return isOld ? read(oldLetters[language] ?? 'windows-1252') : text
}
