import { expect, it } from 'vitest'
import { engineVoice } from './voices'

it.each([
  ['en-sc', 'en-gb-scotland'],
  ['pt', 'pt-br'],
  ['pt_BR', 'pt-br'],
  ['fr-FR', 'fr'],
  ['zh-yue', 'yue'],
  ['yor', undefined],
])('the voice of %s is %s', (code, voice) => expect(engineVoice(code)).toBe(voice))
