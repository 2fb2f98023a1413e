import { afterEach, expect, it, vi } from 'vitest'
import { keepResults, keptResults } from './lostclass'

afterEach(() => vi.unstubAllGlobals())

it('keeps what a class has reached for that class, once', () => {
  const stored = new Map<string, string>()
  vi.stubGlobal('sessionStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
    removeItem: (key: string) => stored.delete(key),
  })
  const user = { networkId: 'ada', name: 'Ada', colorvalue: { stroke: '#000000', fill: '#ffffff' } }
  const results = [{ user, id: 1, score: 50, time: 1, userAnswers: [] }]
  keepResults('morning', results)
  expect(['afternoon', 'morning', 'morning'].map(keptResults)).toEqual([[], results, []])
})
