import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto'

const cost = 2 ** 15

const derive = (password: string, salt: Buffer, N: number) =>
  new Promise<Buffer>((resolve, reject) =>
    scrypt(password.normalize('NFC'), salt, 32, { N, maxmem: 256 * N * 8 }, (error, key) =>
      error ? reject(error) : resolve(key),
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
