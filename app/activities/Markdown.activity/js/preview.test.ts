import { expect, it } from 'vitest'
import { partsOf } from './preview'

const toHtml = (text: string) =>
  partsOf(text)
    .map(({ html }) => html)
    .join('')

it('shows markup as text, and makes no link that runs something', () => {
  const html = toHtml('<img src=x onerror=alert(1)>\n[a](javascript:alert(1)) ![b](data:text/html,x)')
  expect(html).toContain('&lt;img')
  expect(html).not.toMatch(/<(a|img)/)
})

it('leads out of the program with every link', () => {
  expect(toHtml('[cat](example.org) www.example.org')).toContain('href="https://example.org"')
  expect(toHtml('[cat](/Clock.activity)')).toContain('href="https://Clock.activity"')
})

it('makes one element of each part, and knows its lines', () => {
  const parts = partsOf(
    '# Cat\n\n- a\n- b\n\n  c\n\n> d\n>\n> e\n\n---\n```\nf\n```\n\n[g]: h\n\n|i|\n|-|\n|j|',
  )
  expect(parts.map(({ html }) => /^<(\w+)/.exec(html)?.[1])).toEqual([
    'h1',
    'ul',
    'blockquote',
    'hr',
    'pre',
    'table',
  ])
  expect(parts[2]!.lines).toEqual([7, 10])
})
