import { compressToUTF16 } from 'lz-string'
import { expect, it } from 'vitest'
import { textIn } from './entrytext'

it.each([
  ['a text of ours', '"# Cat\\n\\"Miaow\\""', '# Cat\n"Miaow"'],
  ['any other text', 'Cat, 3', 'Cat, 3'],
  ['a number', '42', '42'],
  [
    'a document of Write',
    { ops: [{ insert: 'My ' }, { insert: { image: 'x' } }, { insert: 'cat\n' }] },
    'My cat',
  ],
  ['a picture', 'data:image/png;base64,AAAA', null],
  ['a game', '{"score":3}', null],
  ['a packed game', compressToUTF16('{"score":3}'), null],
  ['nothing', null, null],
])('reads %s', (_, stored, text) => expect(textIn(stored)).toBe(text))
