import { expect, test } from 'vitest'
import { calculate, fromSaved, toSaved, type Settings } from './calculation'
import { definedRanges } from './curve'
import { following, functionOf } from './formula'

const say = (key: string, { word = '' }: { word?: string }) => `${key} ${word}`.trim()

function outcome(formula: string, settings: Partial<Settings> = {}) {
  return calculate(formula, '', { outputBase: 10, outputDigits: 6, isRadian: false, ...settings }, say)
}

test.each([
  ['2+2', 4],
  ['2 + 3*4 - 2^3', 6],
  ['-3^2', -9],
  ['2(3+4)', 14],
  ['1/3', '0.333333'],
  ['2/3', '0.666667'],
  ['0.1+0.2', '0.3'],
  ['10/0', '∞'],
  ['-10/0', '-∞'],
  ['1/∞', 0],
  ['log(exp(2))+sqrt(16)', 6],
  ['sin(30)', '0.5'],
  ['sin(sin(90)*30)', '0.5'],
  ['sin(180)', 0],
  ['cos(-90)', 0],
  ['tan(90)', '∞'],
  ['acos(0)', 90],
  ['2*asin(1)', 180],
])('%s is %s', (formula, result) => {
  expect(outcome(formula)).toEqual({
    card: { calculation: formula.replaceAll(' ', ''), graph: false, result },
    next: String(result),
  })
})

test('the signs of a Japanese or Arabic keyboard count as well', () => {
  expect(outcome('（３ー１）＊２．５').card).toMatchObject({ calculation: '(3-1)*2.5', result: 5 })
  expect(outcome('６・２＝').card).toMatchObject({ calculation: '6/2', result: 3 })
  expect(outcome('١٢/٤').card.result).toBe(3)
})

test('π behind a number is a factor, a digit is one more digit', () => {
  expect(following('1+2', '3.14159')).toBe('*3.14159')
  expect(following('٢', '3.14159')).toBe('*3.14159')
  expect(following('1+', '3.14159')).toBe('3.14159')
  expect(following('1+2', '3')).toBe('3')
})

test('radians, more places and other bases', () => {
  expect(outcome('sin(30)', { isRadian: true }).card.result).toBe('-0.988032')
  expect(outcome('2/3', { outputDigits: 9 }).card.result).toBe('0.666666667')
  expect(outcome('255.9', { outputBase: 16 })).toMatchObject({ card: { result: 'ff' }, next: '255.9' })
  expect(outcome('485', { outputBase: 16 }).card.result).toBe('1e5')
  expect(outcome('-5', { outputBase: 2 }).card.result).toBe('-101')
  expect(outcome('0.29*100', { outputBase: 8 }).card.result, 'as the 29 of base 10').toBe('35')
  expect(outcome('10/0', { outputBase: 2 }).card.result).toBe('∞')
})

test.each([
  ['2+', 'ErrorUnfinished'],
  ['sin(30', 'ErrorBracket'],
  ['2+3)', 'ErrorBracket'],
  ['cake*2', 'ErrorWord cake'],
  ['f(x)=y+1', 'ErrorWord y'],
  ['f(x)=f(x)', 'ErrorFormula'],
  ['f(x)+1', 'ErrorWord f'],
  ['sqrt(-4)', 'ErrorNoNumber'],
  ['g(y)=y', 'ErrorFormula'],
  ['"a"', 'ErrorFormula'],
  ['1,5', 'ErrorComma'],
])('%s says why it has no result', (formula, error) => {
  const { card, next } = outcome(formula)
  expect([card.error, card.result, next]).toEqual([error, undefined, ''])
})

test('a function is drawn around its value at 0', () => {
  expect(outcome('f(x) = x+5')).toEqual({
    card: { calculation: 'f(x)=x+5', graph: true, result: 5 },
    next: '',
  })
  expect(outcome('f(x)=1/x').card.result).toBe(0)
  expect(functionOf('f(x)=sin(x)')(Math.PI / 2), 'its angles are radians').toBe(1)
})

test('a curve has gaps where the function has no value', () => {
  const ranges = definedRanges(functionOf('f(x)=sqrt(x^2-4)'), -10, 10)
  expect(ranges.map((range) => range.map((end) => Number(end.toFixed(6))))).toEqual([
    [-Infinity, -2],
    [2, Infinity],
  ])
  expect(definedRanges(functionOf('f(x)=tan(x)'), -10, 10)).toEqual([[-Infinity, Infinity]])
  expect(definedRanges(functionOf('f(x)=sqrt(-1)'), -10, 10)).toEqual([])
})

test('the last twenty come back from the journal', () => {
  const history = Array.from({ length: 25 }, (_, n) => outcome(`${n}/0`).card)
  const saved = JSON.parse(JSON.stringify(toSaved(history)))
  expect(fromSaved(saved)).toEqual(history.slice(5))
  expect(() => fromSaved({ 0: history[0] })).toThrow()
  expect(fromSaved([null, { calculation: '10/0', graph: false, result: null }])).toEqual([
    { calculation: '10/0', graph: false },
  ])
})
