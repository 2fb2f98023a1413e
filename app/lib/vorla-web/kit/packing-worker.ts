import { answerPage } from './askworker'
import { pack, unpack } from './packing'

const works = { pack, unpack }

export interface Task {
  work: keyof typeof works
  text: string
}

answerPage(({ work, text }: Task) => works[work](text))
