import { describe, expect, it } from 'vitest'
import { readExercise, readExercises } from './reading'

const picture = 'data:image/png;base64,iVBORw0KGgo='
const choice = {
  id: 8,
  type: 'MCQ',
  title: 'Animals',
  scores: [1],
  times: [12],
  thumbnail: '',
  userLanguage: 'fr',
  shared: true,
  questions: [
    {
      id: 1,
      question: { type: 'image', data: picture },
      options: [
        { type: 'text', data: 'Dog' },
        { type: 'audio', data: './static/media/dog.mp3' },
      ],
      correctAns: { type: 'text', data: 'Dog' },
    },
  ],
}

describe('an exercise from the journal or from another child', () => {
  it('comes as it was sent', () => {
    expect(readExercise(choice)).toEqual(choice)
  })

  it.each([
    ['another kind', { type: 'POEM' }],
    ['no number', { id: '8' }],
    ['no questions', { questions: 'many' }],
    ['a picture on a server', pictured('https://example.org/a.png')],
    ['a picture outside our folder', pictured('../../x/static/media/a.png')],
    ['a sound as a picture', pictured('data:audio/mpeg;base64,AAAA')],
  ])('is refused with %s', (_, change) => {
    expect(readExercises([{ ...choice, ...change }, choice])).toEqual([choice])
  })
})

function pictured(data: string) {
  return { questions: [{ ...choice.questions[0], question: { type: 'image', data } }] }
}
