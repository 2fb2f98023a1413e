import { Refusal } from './refusal'

interface Tries {
  wrong: number
  waiting: number
  last: Promise<unknown>
  at: number
}

const hour = 3_600_000

/** Children mistype: three tries are free, then each wrong one doubles the wait, up to half a minute. */
export const waitAfter = (wrong: number) => (wrong < 3 ? 0 : Math.min(500 * 2 ** (wrong - 3), 30_000))

/** Lets passwords be tried one after another for each key, ever more slowly while they are wrong. */
export function slowGuessing(
  wait = (ms: number) => new Promise<void>((resolve) => void setTimeout(resolve, ms).unref()),
  now = Date.now,
) {
  const known = new Map<string, Tries>()

  function triesOf(key: string): Tries {
    for (const [old, { at, waiting }] of known) {
      if (waiting || at > now() - hour) break
      known.delete(old)
    }
    const tries = known.get(key) ?? { wrong: 0, waiting: 0, last: Promise.resolve(), at: 0 }
    known.delete(key) // the map stays sorted by the last try
    known.set(key, tries)
    tries.at = now()
    return tries
  }

  return async function guess(key: string, isRight: () => Promise<boolean>): Promise<boolean> {
    const tries = triesOf(key)
    if (tries.waiting >= 5) throw new Refusal('tooManyTries')
    tries.waiting++
    const turn = tries.last.then(async () => {
      await wait(waitAfter(tries.wrong))
      const right = await isRight()
      tries.wrong = right ? 0 : tries.wrong + 1
      return right
    })
    tries.last = turn.catch(() => {})
    try {
      return await turn
    } finally {
      tries.waiting--
    }
  }
}
