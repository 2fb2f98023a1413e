/** What a "*" stands for: four runs of letters, each as long as it can be, each possibly empty. */
const wildcard = [/[A-Z0-9|\s]/, /[A-Z0-9|*-]/, /[A-Z0-9]/, /[!|.?\s]/]
const endOfSentence = /[\s|?!.]/

const padded = (sentence: string) => sentence.replace(/^(?! )/, ' ').replace(/(?<! )$/, ' ')

/**
 * Whether a sentence fits a pattern such as "MY NAME IS *", as a regular expression would find out. It goes
 * through the pattern from behind and knows of each place where the rest would end: long sentences take
 * no longer than their length.
 */
export function fits(pattern: string, sentence: string): boolean {
  const text = padded(sentence).toUpperCase()
  let ends = Array.from({ length: text.length + 1 }, (_, place) => place)
  for (const part of partsOf(pattern).reverse()) {
    const rest = ends
    ends = []
    for (let place = text.length; place >= 0; place--) {
      if (typeof part === 'string') {
        ends[place] = text.startsWith(part, place) ? rest[place + part.length]! : -1
      } else {
        const longer = part.test(text.charAt(place)) ? ends[place + 1]! : -1
        ends[place] = longer >= 0 ? longer : rest[place]!
      }
    }
  }
  return ends[0] === text.length
}

function partsOf(pattern: string): (string | RegExp)[] {
  const spaced = (pattern.startsWith('*') ? pattern : ` ${pattern}`).replace(' *', '*')
  const parts = spaced.split('*').flatMap((words, i) => (i === 0 ? [words] : [...wildcard, words]))
  return spaced.endsWith('*') ? parts : [...parts, endOfSentence]
}

/** What stands in the sentence where the pattern has its "*", in the child's own letters. */
export function captured(pattern: string, sentence: string): string[] {
  let rest = padded(sentence)
  for (const words of pattern.split('*')) {
    const start = rest.toUpperCase().indexOf(words.toUpperCase())
    if (start >= 0) rest = `${rest.slice(0, start)}|${rest.slice(start + words.length)}`
  }
  return rest
    .split('|')
    .filter((part) => !/^[ .!?]*$/.test(part)) // the end of the sentence is nobody's name
    .map((part) => part.replace(/^ /, '').replace(/ $/, '').replace(/\?$/, ''))
}
