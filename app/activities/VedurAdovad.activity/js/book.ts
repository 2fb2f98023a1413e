import type { Book } from '@likecoin/epub-ts'

export interface OpenBook {
  address: string
  epub: Book
  /** The address of its contents, if it says where they are. */
  contents?: string
}

export async function openBook(address: string): Promise<OpenBook> {
  const [{ Book }, bytes] = await Promise.all([import('@likecoin/epub-ts'), download(address)])
  const epub = new Book()
  // Of a file that is no book, each of these complains on its own.
  for (const part of [epub.opened, epub.ready, ...Object.values(epub.loaded)]) part.catch(() => {})
  await epub.open(bytes)
  const { toc } = await epub.loaded.navigation
  const contents = toc.findLast(({ label }) => label.trim().toUpperCase() === 'CONTENTS')?.href
  return { address, epub, ...(contents && { contents }) }
}

async function download(address: string): Promise<ArrayBuffer> {
  const answer = await fetch(address)
  if (!answer.ok) throw new Error(`${answer.status} ${address}`)
  return answer.arrayBuffer()
}
