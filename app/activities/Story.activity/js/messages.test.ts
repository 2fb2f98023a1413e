/*
 * Makes sure that a message about typing leaves pictures out of the text it carries along.
 */
import Delta from 'quill-delta'
import { expect, it } from 'vitest'
import { packedTyping } from './messages'
import { newStory, withText } from './story'

it('sends no photo with the letters that are typed around it', () => {
  const photo = { image: 'data:image/png;base64,AAAA' }
  const text = new Delta().insert('A ').insert(photo).insert('dog', { bold: true }).insert('\n')
  const story = withText(newStory([]), 0, text)
  // The letter goes in after "A ", right before the photo. The remaining pieces must keep their
  // order and their formats.
  const typed = packedTyping(story, 0, { id: '1', delta: new Delta().retain(2).insert('g') }, null)
  expect(JSON.stringify(typed)).not.toContain('data:image')
  expect(typed.allText.ops).toEqual([
    { insert: 'A ' },
    { insert: 'dog', attributes: { bold: true } },
    { insert: '\n' },
  ])
})
