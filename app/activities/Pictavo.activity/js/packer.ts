/*
 * Packs or unpacks the text of each message and answers with the same id, which tells the replies
 * apart.
 */
import { compressToUTF16, decompressFromUTF16 } from 'lz-string'

const works = { pack: compressToUTF16, unpack: decompressFromUTF16 }

export interface Task {
  id: number
  work: keyof typeof works
  text: string
}

self.onmessage = ({ data: { id, work, text } }: MessageEvent<Task>) =>
  self.postMessage({ id, text: works[work](text) })
