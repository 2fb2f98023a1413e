import { captured, fits } from './pattern'

/** What the robot remembers from one question to the next. */
export interface Memory {
  /** What it was told, by name. */
  facts: Map<string, string>
  lastAnswer: string
  /** What the wildcards of the question stood for. */
  wildcards: string[]
  lastWildcard: string
  /** The next thing that it is told is remembered without a word. */
  silent: boolean
}

export const newMemory = (): Memory => ({
  facts: new Map(),
  lastAnswer: '',
  wildcards: [],
  lastWildcard: '',
  silent: false,
})

/** What it knows about itself. */
const about: Record<string, string> = { name: 'DedeRadoderadad', age: '42' }

/** Rules may lead to other rules; two that lead to each other would never end. */
const mostRedirections = 20

/** The root of a file of rules in AIML; one that is broken has no rules. */
export function readRules(text: string): Element {
  const { documentElement: root } = new DOMParser().parseFromString(text, 'application/xml')
  if (root.querySelector('parsererror')) root.replaceChildren()
  return root
}

/**
 * The answer of the first file that has one. In each file the last rule that fits decides, so special
 * rules stand below general ones.
 */
export function findAnswer(files: Element[], sentence: string, memory: Memory): string | undefined {
  memory.wildcards = []
  const answer = inFiles({ files, memory, redirections: 0 }, sentence)
  if (answer) memory.lastAnswer = answer
  return answer
}

interface Question {
  files: Element[]
  memory: Memory
  redirections: number
}

function inFiles(question: Question, sentence: string): string | undefined {
  for (const file of question.files) {
    const answer = new Search(file, question).answer(sentence)
    if (answer) return answer
  }
  return undefined
}

/** Looks through one file, once. */
class Search {
  private readonly memory: Memory
  /** How many wildcards it has remembered. */
  private told = 0

  constructor(
    private readonly file: Element,
    private readonly question: Question,
  ) {
    this.memory = question.memory
  }

  answer(sentence: string): string | undefined {
    const rule = [...this.file.children]
      .reverse()
      .find((rule) => rule.tagName === 'category' && this.applies(rule, sentence))
    return (rule && this.finalText(partsOf(rule))?.trim()) || undefined
  }

  private applies(rule: Element, sentence: string): boolean {
    const part = (name: string) => [...rule.children].find(({ tagName }) => tagName === name)
    const pattern = this.patternText(part('pattern'))
    if (!fits(pattern, sentence)) return false
    if (pattern.includes('*')) {
      const { wildcards } = this.memory
      captured(pattern, sentence).forEach((text, i) => (wildcards[i] = text))
      this.memory.lastWildcard = wildcards.at(-1) ?? ''
    }
    const that = part('that')
    return !that || that.firstChild?.textContent === this.memory.lastAnswer
  }

  private patternText(pattern: Element | undefined): string {
    const text = (part: Node) => {
      if (!isElement(part)) return textOf(part)
      if (part.tagName === 'set') return part.firstChild?.textContent ?? ''
      return ['bot', 'get'].includes(part.tagName) ? this.word(part) : ''
    }
    return pattern ? partsOf(pattern).map(text).join('') : ''
  }

  /** The first part that decides gives the text of them all. */
  private finalText(parts: Node[]): string | undefined {
    for (const part of parts) {
      const name = isElement(part) ? part.tagName : ''
      if (name === 'pattern' || name === 'that') continue
      if (name === 'template' || name === 'li') return this.finalText(partsOf(part))
      if (name === 'srai') return this.redirect(part)
      const text = this.fullText(parts)
      if (this.speaks(name) || name === 'condition' || !text || /^[a-z!?^]/i.test(text)) return text
    }
    return undefined
  }

  private fullText(parts: Node[]): string | undefined {
    let text = ''
    for (const part of parts) {
      if (!isElement(part)) text += textOf(part)
      else if (part.tagName === 'condition') {
        const chosen = this.condition(part)
        if ('instead' in chosen) return chosen.instead
        text += chosen.text
      } else text += this.word(part)
    }
    return text.trim()
  }

  private word(part: Element): string {
    return (this.speaks(part.tagName) && this.words[part.tagName]!(part)) || ''
  }

  private speaks = (name: string) => Object.hasOwn(this.words, name)

  private readonly words: Record<string, (part: Element) => string | undefined> = {
    bot: (part) => about[nameOf(part)],
    get: (part) => this.memory.facts.get(nameOf(part)),
    set: (part) => this.remember(part),
    br: () => '\n',
    think: (part) => {
      this.memory.silent = true
      return this.fullText(partsOf(part))
    },
    star: () => this.memory.lastWildcard,
    srai: (part) => this.redirect(part),
    sr: () => (this.mayRedirect() ? inFiles(this.question, this.memory.lastWildcard) : undefined),
    random: (part) => {
      const choices = partsOf(part)
      return this.finalText(choices.slice(Math.floor(Math.random() * choices.length)).slice(0, 1))
    },
  }

  private redirect(part: Node): string | undefined {
    if (!this.mayRedirect()) return undefined
    const sentence = this.finalText(partsOf(part))?.toUpperCase() ?? ''
    return new Search(this.file, this.question).answer(sentence)
  }

  private mayRedirect = () => ++this.question.redirections <= mostRedirections

  private remember(part: Element): string | undefined {
    const { facts, wildcards } = this.memory
    const text = this.fullText(partsOf(part)) ?? ''
    const first = part.firstChild
    const fact = first && !isElement(first) ? textOf(first) : text
    facts.set(nameOf(part), fact === '*' ? (wildcards[this.told++] ?? '') : fact)
    if (!this.memory.silent) return text
    this.memory.silent = false
    return undefined
  }

  /** A choice between several texts stands for everything around it too. */
  private condition(part: Element): { text: string } | { instead: string | undefined } {
    const holds = (choice: Element, name: string | null) => {
      const value = choice.getAttribute('value')
      return value === null || this.memory.facts.get(name ?? '') === value.toUpperCase()
    }
    const name = part.getAttribute('name')
    if (name !== null && part.hasAttribute('value')) {
      return { text: (holds(part, name) && this.fullText(partsOf(part))) || '' }
    }
    const choices = [...part.children].filter(({ tagName }) => tagName === 'li')
    const chosen = choices.find((choice) => holds(choice, name ?? choice.getAttribute('name')))
    if (name !== null) return { instead: chosen && this.fullText(partsOf(chosen)) }
    return chosen ? { instead: this.finalText(partsOf(chosen)) } : { text: '' }
  }
}

const isElement = (part: Node): part is Element => part.nodeType === Node.ELEMENT_NODE
const nameOf = (part: Element) => part.getAttribute('name') ?? ''

/** Comments say nothing. */
const textOf = (part: Node) => (part.nodeType === Node.COMMENT_NODE ? '' : (part.textContent ?? ''))

/** What stands in an element, without the line breaks between its parts. */
const partsOf = (element: Node): Node[] =>
  [...element.childNodes].filter((part) => isElement(part) || !/^\s*\n\s*$/.test(part.textContent ?? ''))
