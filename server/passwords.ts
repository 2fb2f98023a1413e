import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto'

const cost = 2 ** 15

// Node reads files with the same few threads that hash: a whole class logs in two at a time, and pages still open.
const lanes = [Promise.resolve<unknown>(null), Promise.resolve<unknown>(null)]

function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const turn = lanes.shift()!.then(work)
  lanes.push(turn.catch(() => {}))
  return turn
}

const derive = (password: string, salt: Buffer, N: number) =>
  inTurn(
    () =>
      new Promise<Buffer>((resolve, reject) =>
        scrypt(password.normalize('NFC'), salt, 32, { N, maxmem: 256 * N * 8 }, (error, key) =>
          error ? reject(error) : resolve(key),
        ),
      ),
  )

/** The cost stands in the hash, so that it can be raised without locking anybody out. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16)
  const key = await derive(password, salt, cost)
  return ['scrypt', cost, salt.toString('base64'), key.toString('base64')].join('$')
}

export async function isPassword(password: string, hash: string): Promise<boolean> {
  const [, N, salt, key] = hash.split('$')
  const expected = Buffer.from(key!, 'base64')
  return timingSafeEqual(await derive(password, Buffer.from(salt!, 'base64'), Number(N)), expected)
}
