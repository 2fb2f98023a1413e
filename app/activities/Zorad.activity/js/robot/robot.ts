import { loadText } from 'vorla-web/kit/files'
import { findAnswer, newMemory, readRules } from './rules'

export const noAnswer = 'Please ask me something else'

const memory = newMemory()

/** What the robot says to a sentence: its first sentence only, for it talks a lot. */
export async function askRobot(sentence: string): Promise<string> {
  try {
    const files = await Promise.all(ruleFiles(sentence).map(loadText))
    return findAnswer(files.map(readRules), sentence, memory)?.split('.')[0] ?? noAnswer
  } catch (error) {
    console.error('The robot can’t answer:', error)
    return noAnswer
  }
}

/** There is a file for each letter and digit that a word may begin with, and one for everything else. */
export function ruleFiles(sentence: string): string[] {
  const initials = sentence
    .split(' ')
    .map((word) => word.charAt(0))
    .filter((letter) => /[a-z0-9]/i.test(letter))
    .map((letter) => letter.toUpperCase())
  return [...[...new Set(initials)].reverse(), 'star'].map((name) => `js/alice/${name}.aiml`)
}
