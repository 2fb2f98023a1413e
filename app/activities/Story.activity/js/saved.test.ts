import Delta from 'quill-delta'
import { expect, test } from 'vitest'
import { readLetters, readStory, savedStory } from './saved'
import { newStory, withRecording, withText } from './story'

const url = 'data:image/png;base64,AAAA'
const sound = 'data:audio/webm;base64,AAAA'
const pictures = ['lion', 'ant', 'boat'].map((code) => ({ code, url }))
const written = withText(newStory(pictures), 3, new Delta().insert('Ahoy', { bold: true }).insert('\n'))
const story = { ...withRecording(withRecording(written, 0, sound), 2, sound), grid: false, active: 2 }

test('a story comes back from the journal as it was', () => {
  const saved = JSON.parse(JSON.stringify(savedStory(story, { font: 'comic', size: '32px' }, url)))
  expect(readStory(saved)).toEqual(story)
  expect(readLetters(saved)).toEqual({ font: 'comic', size: '32px' })
  expect(Object.keys(saved).join(' ')).toBe(
    'grid images imageCount gridEditorContent singleEditorsContent activeImageIndex fontSelected fontSize ' +
      'gridAudioRecord singleAudioRecords imagesURL gridImageURL',
  )
})

test('an older one may have its size as a text, and lack what was never made', () => {
  const old = {
    grid: true,
    images: ['lion', 'ant', '../boat'],
    imageCount: '3',
    gridEditorContent: 'null',
    singleEditorsContent: '[null, {"ops": [{"insert": "An ant"}]}]',
    activeImageIndex: 7,
    singleAudioRecords: [],
    imagesURL: `["${url}", null, "https://example.org/boat.png"]`,
  }
  const read = readStory(old)
  expect(read?.pictures).toEqual([
    { code: 'lion', url },
    { code: 'ant', url: '' },
    { code: '', url: '' },
  ])
  expect(read?.texts[2]).toEqual(new Delta().insert('An ant\n'))
  expect(read?.active).toBe(0)
})

test.each([
  null,
  'text',
  {},
  { imageCount: 4, images: ['a', 'b', 'c', 'd'] },
  { imageCount: 9, images: ['a'] },
])('%j is no story', (value) => expect(readStory(value)).toBeNull())
