import { expect, it } from 'vitest'
import { fromSaved, newSetting, toSaved } from './setting'

it('comes back as it was, with numbers as texts', () => {
  const setting = {
    userFractions: [{ num: 2, den: 9 }],
    ballSrc: 'data:image/png;base64,AAAA',
    backgroundSrc: 'url(data:image/jpeg;base64,AAAA)',
    backgroundSize: 'contain',
    mode: 'percents',
  } as const
  expect(toSaved(setting).userFractions).toEqual([{ num: '2', den: '9' }])
  expect(fromSaved(JSON.parse(JSON.stringify(toSaved(setting))))).toEqual(setting)
})

it('takes only what can be played with', () => {
  const strange = {
    userFractions: [{ num: '-3', den: '-2' }, null],
    ballSrc: 'https://example.org/ball.png',
    backgroundSrc: 'url(https://example.org/field.png)',
    mode: 'colours',
  }
  expect(fromSaved(strange)).toEqual(newSetting)
  expect(fromSaved(null)).toEqual(newSetting)
})
