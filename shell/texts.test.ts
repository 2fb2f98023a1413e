import { join } from 'node:path'
import { expect, test } from 'vitest'
import { languages } from '../app/lib/vorla-web/languages'
import { loadTexts } from './texts'

test('the system dialogs speak the language of the system, whatever the system calls it', () => {
  const pages = join(import.meta.dirname, '../app')
  const inEnglish = loadTexts(pages, 'en-US')('SaveFile')
  const said = languages.map(([language]) =>
    loadTexts(pages, new Intl.Locale(language, { region: 'NG' }).toString())('SaveFile'),
  )
  expect(said.filter((text) => text === inEnglish)).toHaveLength(1)
})
