import MarkdownIt from 'markdown-it'

export interface Story {
  title: string
  pages: { heading?: string; html: string }[]
}

const markdown = new MarkdownIt({ xhtmlOut: true })

/** A text with its title above: pages stand between lines of three dashes, chapters below headings of their own. */
export function readStory(text: string): Story {
  const [, title, rest] = /^# (.+)\n([^]*)$/.exec(text)!
  const parts = rest!.split(/^---$|^(?=## )/m).filter((part) => part.trim())
  const pages = parts.map((part) => {
    const [, heading, words] = /^\s*(?:## (.+)\n)?([^]*)$/.exec(part)!
    return { ...(heading && { heading }), html: markdown.render(words!) }
  })
  return { title: title!, pages }
}
