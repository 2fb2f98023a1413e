import { pack, unpack } from './packing'

const works = { pack, unpack }

export interface Task {
  id: number
  work: keyof typeof works
  text: string
}

self.onmessage = ({ data: { id, work, text } }: MessageEvent<Task>) =>
  self.postMessage({ id, text: works[work](text) })
