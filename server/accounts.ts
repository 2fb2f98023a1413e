import { createHash, randomBytes, randomUUID } from 'node:crypto'
import type { Store } from './database'
import { accountForm, isFields, isName, type AccountForm, type Profile } from './incoming'
import { hashPassword, isPassword } from './passwords'
import { Refusal } from './refusal'

/** An account as its own pages see it: never with a password. */
export interface User extends Profile {
  _id: string
  name: string
  role: 'student'
  private_journal: string
  shared_journal: string
}

export interface AccountRules {
  minPasswordSize: number
  guess: (key: string, isRight: () => Promise<boolean>) => Promise<boolean>
}

type Row = Record<'name' | 'profile' | 'private_journal' | 'shared_journal', string>

const day = 86_400_000
const sessionLife = 30 * day

// "Anna" and "anna" are one child.
const folded = (name: string) => name.trim().normalize('NFC').toLowerCase()

// Only a random token is hashed here, so a fast hash is enough.
const hashToken = (token: string) => createHash('sha256').update(token).digest('hex')

export function openAccounts(store: Store, { minPasswordSize, guess }: AccountRules) {
  const byName = store.prepare('select id, password from accounts where folded_name = ?')
  const byId = store.prepare(
    `select name, profile, journals.id as private_journal,
       (select id from journals where owner is null) as shared_journal
     from accounts join journals on owner = accounts.id where accounts.id = ?`,
  )
  const sessionOf = store.prepare('select expires from sessions where token_hash = ? and account = ?')

  function row(id: string): Row {
    const found = byId.get([id])
    if (!found) throw new Refusal('missing')
    return found as Row
  }

  function user(id: string): User {
    const { name, profile, private_journal, shared_journal } = row(id)
    return {
      _id: id,
      name,
      role: 'student',
      ...(JSON.parse(profile) as Profile),
      private_journal,
      shared_journal,
    }
  }

  const accountNamed = (name: string) =>
    byName.get([folded(name)]) as { id: string; password: string } | undefined

  function checkFree(name: string, owner?: string) {
    const account = accountNamed(name)
    if (account && account.id !== owner) throw new Refusal('nameTaken')
  }

  function checkPassword(password: string | undefined): asserts password is string {
    if (password === undefined || [...password].length < minPasswordSize) throw new Refusal('wrongPassword')
  }

  return {
    user,

    /** With `beforeSignup` it only tells whether the name is free. Whoever signs up is a student. */
    async signUp(value: unknown): Promise<void> {
      const { name, password, ...profile } = accountForm(value)
      if (!name) throw new Refusal('unreadable')
      checkFree(name)
      if (isFields(value) && String(value.beforeSignup) === 'true') return
      if (!profile.color) throw new Refusal('unreadable')
      checkPassword(password)
      const hash = await hashPassword(password)
      checkFree(name) // somebody may have been faster meanwhile
      const id = randomUUID()
      const complete = { language: 'en', options: { stats: false, sync: false }, favorites: [], ...profile }
      store.transaction(() => {
        store
          .prepare('insert into accounts (id, name, folded_name, password, profile) values (?, ?, ?, ?, ?)')
          .run([id, name.trim(), folded(name), hash, JSON.stringify(complete)])
        store.prepare('insert into journals (id, owner) values (?, ?)').run([randomUUID(), id])
      })()
    },

    async logIn(value: unknown, address: string): Promise<{ token: string; user: User }> {
      const { name, password } = isFields(value) ? value : {}
      if (!isName(name) || typeof password !== 'string') throw new Refusal('wrongPassword')
      const isRight = async () => {
        const account = accountNamed(name)
        return account !== undefined && (await isPassword(password, account.password))
      }
      if (!(await guess(`${folded(name)} ${address}`, isRight))) throw new Refusal('wrongPassword')
      const id = accountNamed(name)?.id
      if (!id) throw new Refusal('wrongPassword')
      const token = randomBytes(32).toString('base64url')
      store.prepare('delete from sessions where expires < ?').run([Date.now()])
      store
        .prepare('insert into sessions (token_hash, account, expires) values (?, ?, ?)')
        .run([hashToken(token), id, Date.now() + sessionLife])
      return { token, user: user(id) }
    },

    /** Whose token it is. A session in use goes on. */
    authenticate(id: unknown, token: unknown): string {
      if (typeof id !== 'string' || typeof token !== 'string') throw new Refusal('sessionExpired')
      const session = sessionOf.get([hashToken(token), id]) as { expires: number } | undefined
      if (!session || session.expires <= Date.now()) throw new Refusal('sessionExpired')
      const expires = Date.now() + sessionLife
      if (expires - session.expires > day) {
        try {
          store
            .prepare('update sessions set expires = ? where token_hash = ?')
            .run([expires, hashToken(token)])
        } catch {
          // On a full disk she still finds her journal; whoever saves tells the teacher.
        }
      }
      return id
    },

    async change(id: string, value: unknown, token: string): Promise<User> {
      const { name, password, ...changes }: Partial<AccountForm> = accountForm(value)
      if (name) checkFree(name, id)
      if (password !== undefined) checkPassword(password)
      const hash = password === undefined ? undefined : await hashPassword(password)
      store.transaction(() => {
        if (name) {
          checkFree(name, id)
          store
            .prepare('update accounts set name = ?, folded_name = ? where id = ?')
            .run([name.trim(), folded(name), id])
        }
        if (hash) {
          store.prepare('update accounts set password = ? where id = ?').run([hash, id])
          // Whoever knew the old password is out; the child who changed it stays.
          store
            .prepare('delete from sessions where account = ? and token_hash <> ?')
            .run([id, hashToken(token)])
        }
        const before = JSON.parse(row(id).profile) as Profile
        // Each box counts for itself: she may have ticked the other one elsewhere.
        const profile = { ...before, ...changes, options: { ...before.options, ...changes.options } }
        store.prepare('update accounts set profile = ? where id = ?').run([JSON.stringify(profile), id])
      })()
      return user(id)
    },

    /** The private journal, the sessions and the statistics go with it. */
    remove(id: string): void {
      store.prepare('delete from accounts where id = ?').run([id])
    },

    isEmpty: () => !store.prepare('select 1 from accounts').get([]),

    everyone: () =>
      (store.prepare('select id from accounts').all([]) as { id: string }[]).map(({ id }) => user(id)),

    endSessions: () => void store.exec('delete from sessions'),
  }
}

export type Accounts = ReturnType<typeof openAccounts>
