import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { pictures } from './tables'

const app = join(import.meta.dirname, '../../app')
const icons = readdirSync(app, { recursive: true, encoding: 'utf8' }).filter((file) =>
  /(^|[/\\])(icons|activity)[/\\].*\.svg$/.test(file),
)

it.each(icons)('%s can be shown, coloured and referred to', (file) => {
  const text = readFileSync(join(app, file), 'utf8')
  expect(text).toMatch(
    /<!DOCTYPE svg \[\s*<!ENTITY stroke_color "#[\dA-F]{6}">\s*<!ENTITY fill_color "#[\dA-F]{6}">\s*\]>/i,
  )
  expect(text).toMatch(/<svg [^>]*id="icon" width="55" height="55" viewBox="0 0 55 55">/)
  expect(text).toContain('var(--stroke-color,&stroke_color;)')
  expect(text).toContain('var(--fill-color,&fill_color;)')
  expect(text.match(/<svg\b/g), 'no picture in the picture').toHaveLength(1)
})

it('has drawn every table anew after its last change', () => {
  const old = [...pictures(app)].filter(({ file, text }) => readFileSync(file, 'utf8') !== text)
  expect(
    old.map(({ file }) => file),
    'run: npx tsx tools/icons/make.ts',
  ).toEqual([])
})
