import { expect, it } from 'vitest'
import { bulleted, code, heading, link, mark, nextPoint, numbered, quote, rule, type Edit } from './commands'

/** "[" and "]" stand around what is selected, "|" where the cursor is. */
function read(marked: string) {
  const start = marked.search(/[[|]/)
  const text = marked.replace(/[[\]|]/g, '')
  return { text, start, end: marked.includes(']') ? marked.indexOf(']') - 1 : start }
}

function carryOut({ text }: { text: string }, { from, to, insert, select: [start, end] }: Edit): string {
  const next = text.slice(0, from) + insert + text.slice(to)
  return start === end
    ? `${next.slice(0, start)}|${next.slice(start)}`
    : `${next.slice(0, start)}[${next.slice(start, end)}]${next.slice(end)}`
}

const bold = mark('**')
const italic = mark('*')

it.each([
  ['a word under the cursor', bold, 'my c|at', 'my **[cat]**'],
  ['nothing yet', bold, 'my |', 'my **[here]**'],
  ['without the blanks', bold, 'my[ cat ]sleeps', 'my **[cat]** sleeps'],
  ['off again', bold, 'my **[cat]**', 'my [cat]'],
  ['off again, stars selected', bold, 'my [**cat**]', 'my [cat]'],
  ['bold and italic', italic, '**[cat]**', '***[cat]***'],
  ['only bold again', italic, '***[cat]***', '**[cat]**'],
  ['each line of a list', bold, '[- cat\n\n- dog]', '[- **cat**\n\n- **dog**]'],
  ['the rest of them', bold, '[- **cat**\n- dog]', '[- **cat**\n- **dog**]'],
  ['a heading', heading, 'a\nMy c|at', 'a\n# My c|at'],
  ['a smaller one', heading, '# My c|at', '## My c|at'],
  ['none', heading, '### My c|at', 'My c|at'],
  ['a heading at the start', heading, '|', '# [here]'],
  ['a list', bulleted, '[cat\ndog]', '[- cat\n- dog]'],
  ['numbers instead', numbered, '[- cat\n\n- cat]', '[1. cat\n\n2. cat]'],
  ['no list', numbered, '1. c|at', 'c|at'],
  ['a quote', quote, 'She [said]', '[> She said]'],
  ['a quote below the text', quote, 'She sa|id\nso', 'She said\n\n> [here]\nso'],
  ['no quote', quote, '> She sa|id', 'She sa|id'],
  ['a line', rule, 'My c|at\ndog', 'My cat\n\n---\n|\ndog'],
  ['code', code, '[a b]', '`[a b]`'],
  ['no code', code, '`[a b]`', '[a b]'],
  ['lines of code', code, 'a[\nb]', '[```\na\nb\n```]'],
  ['a link', link('example.org/a (b)'), 'my c|at', 'my [[cat]](https://example.org/a%20%28b%29)'],
])('marks %s', (_, command, before, after) => {
  const text = read(before)
  const edit = command(text, 'here')
  expect(carryOut(text, edit)).toBe(after)
})

it('goes on with a list, and ends it', () => {
  const press = (before: string) => {
    const edit = nextPoint(read(before))
    return edit && carryOut(read(before), edit)
  }
  expect(press('- cat|')).toBe('- cat\n- |')
  expect(press('9. c|at')).toBe('9. c\n10. |at')
  expect(press('- cat\n- |')).toBe('- cat\n\n|')
  expect(press('cat|')).toBeNull()
})
