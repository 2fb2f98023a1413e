import { expect, it } from 'vitest'
import { dateInWords } from './dates'

const newYearsEve = new Date('2026-12-31T23:30:00Z')

it('names day and month also in languages that browsers don’t know', () => {
  expect(dateInWords(newYearsEve, 'ibo', { timeZone: 'UTC' })).toBe('Tọzde, 31 Disemba 2026')
  expect(dateInWords(newYearsEve, 'yor', { timeZone: 'UTC' })).toBe('Ọjọ́bọ̀, 31 Ọ̀pẹ̀ 2026')
  expect(dateInWords(newYearsEve, 'fr', { timeZone: 'UTC' })).toBe('jeudi 31 décembre 2026')
})

it('tells the day and the time of the place', () =>
  expect(dateInWords(newYearsEve, 'ibo', { timeZone: 'Africa/Lagos', timeStyle: 'short' })).toBe(
    'Fraịde, 1 Jenụwarị 2027, 00:30',
  ))
