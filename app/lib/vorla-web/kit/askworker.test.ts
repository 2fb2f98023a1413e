import { expect, test } from 'vitest'
import { askWorker } from './askworker'

test('a worker that fails leaves nobody waiting, and the next question starts another one', async () => {
  const started: Worker[] = []
  const ask = askWorker<string, string>(() => {
    const worker = { postMessage: () => {}, terminate: () => {} } as unknown as Worker
    started.push(worker)
    return worker
  })

  const lost = Promise.allSettled([ask('one'), ask('two')])
  started[0]!.onerror!({} as ErrorEvent)
  expect((await lost).map(({ status }) => status)).toEqual(['rejected', 'rejected'])

  const next = ask('three')
  started[1]!.onmessage!({ data: { id: 3, answer: 'drei' } } as MessageEvent)
  expect(await next).toBe('drei')
})
