import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { closeStore, openStore } from './database'
import { startServer, type ClassroomServer } from './server'

interface Login {
  token: string
  user: Record<string, string> & { options: object; favorites: string[] }
}

const folder = mkdtempSync(join(tmpdir(), 'classroom-'))
const color = { stroke: '#005FE4', fill: '#FF2B34' }
let server: ClassroomServer

beforeAll(async () => {
  writeFileSync(join(folder, 'activities.json'), '[{"id":"org.example.Paint"}]')
  writeFileSync(join(folder, 'index.html'), '<title>Tembrolin</title>')
  server = await startServer({ dataFolder: join(folder, 'data'), pages: folder, statistics: true })
})

afterAll(async () => {
  await server.close()
  rmSync(folder, { recursive: true })
})

/** Asks the server as a page does; the answer is its body, or the failure's code. */
async function ask(method: string, path: string, body?: object, login?: Login) {
  const reply = await fetch(server.url + path, {
    method,
    body: body && JSON.stringify(wrapped(body)),
    headers: login && { 'x-key': login.user._id!, 'x-access-token': login.token },
  })
  const answer = await reply.json()
  return reply.ok ? answer : answer.code
}

const wrapped = (body: object) =>
  Object.fromEntries(Object.entries(body).map(([member, value]) => [member, JSON.stringify(value)]))

const signUp = (name: string, more = {}) =>
  ask('POST', '/auth/signup/', {
    user: {
      name,
      password: 'abcd',
      color,
      role: 'student',
      language: 'fr',
      options: { stats: true, sync: true },
      ...more,
    },
  })

const logIn = (name: string, password = 'abcd'): Promise<Login> =>
  ask('POST', '/auth/login/', { user: { name, password, role: ['student', 'teacher'] } })

async function child(name: string): Promise<Login> {
  expect(await signUp(name)).toEqual({})
  return logIn(name)
}

const entry = (timestamp: number, more = {}, text: unknown = 'text') => ({
  journal: { metadata: { title: `Entry ${timestamp}`, timestamp, ...more }, text },
})

it('signs a child up once, and knows her again', async () => {
  expect(await signUp('Ada', { role: 'teacher', admin: true, favorites: ['org.example.Paint'] })).toEqual({})
  expect(await signUp('ada')).toBe(22)
  expect(await ask('POST', '/auth/signup/', { user: { name: 'ADA', beforeSignup: 'true' } })).toBe(22)
  expect(await ask('POST', '/auth/signup/', { user: { name: 'Bo', beforeSignup: 'true' } })).toEqual({})
  expect(await logIn('Bo')).toBe(1)
  expect(await logIn('Ada', 'wrong')).toBe(1)

  const { token, user } = await logIn('ada')
  expect(token).toMatch(/^[\w-]{43}$/)
  expect(user).toEqual({
    _id: expect.any(String),
    name: 'Ada',
    color,
    role: 'student',
    language: 'fr',
    options: { stats: true, sync: true },
    favorites: ['org.example.Paint'],
    private_journal: expect.any(String),
    shared_journal: expect.any(String),
  })
  expect(await ask('GET', `/api/v1/users/${user._id}`, undefined, { token, user })).toEqual(user)
})

it('changes only what was sent, and a new password ends the other sessions', async () => {
  const here = await child('Cleo')
  const elsewhere = await logIn('Cleo')
  const path = `/api/v1/users/${here.user._id}`
  const change = (user: object) => ask('PUT', path, { user }, here)

  expect(await change({ options: { stats: false } })).toMatchObject({
    options: { stats: false, sync: true },
    language: 'fr',
  })
  expect(await change({ name: 'Ada' })).toBe(22)
  expect(await change({ password: 'abc' })).toBe(1)
  expect(await change({ language: 5 })).toBe(400)
  expect(await change({ password: 'efgh', scrollValue: 12 })).toMatchObject({ name: 'Cleo', scrollValue: 12 })
  expect(await ask('GET', path, undefined, elsewhere)).toBe(3)
  expect(await logIn('Cleo')).toBe(1)
  expect(await logIn('Cleo', 'efgh')).toMatchObject({ user: { name: 'Cleo', options: { stats: false } } })
})

it('takes a child’s colours as a form too, with the same checks', async () => {
  const { token, user } = await child('Yara')
  const paint = async (color: object) => {
    const reply = await fetch(`${server.url}/api/v1/users/${user._id}`, {
      method: 'PUT',
      headers: {
        'content-type': 'application/x-www-form-urlencoded',
        'x-key': user._id!,
        'x-access-token': token,
      },
      body: `user=${encodeURI(JSON.stringify({ color }))}`,
    })
    return [reply.status, (await reply.json()).color]
  }
  const green = { stroke: '#00B20D', fill: '#8BFF7A' }
  expect(await paint(green)).toEqual([200, green])
  expect(await paint({ stroke: 'url(x)', fill: '#8BFF7A' })).toEqual([400, undefined])
})

it('lets everybody do what is hers, and nothing else', async () => {
  const [dora, emil] = [await child('Dora'), await child('Emil')]
  const stranger = { ...dora, token: emil.token }
  const [hers, shared] = [dora.user.private_journal, dora.user.shared_journal]
  expect(emil.user.shared_journal).toBe(shared)
  expect(await ask('PUT', `/api/v1/journal/${hers}?oid=a`, entry(1), dora)).toEqual({ objectId: 'a' })
  expect(await ask('PUT', `/api/v1/journal/${shared}?oid=b`, entry(1), dora)).toEqual({ objectId: 'b' })

  const yes = expect.any(Object)
  const table: [string, string, object | undefined, unknown, unknown][] = [
    // method, address, body: what Dora, what Emil gets
    ['GET', `/api/v1/users/${dora.user._id}`, undefined, yes, 403],
    ['PUT', `/api/v1/users/${dora.user._id}`, { user: { language: 'en' } }, yes, 403],
    ['DELETE', `/api/v1/users/${emil.user._id}x`, undefined, 403, 403],
    ['GET', '/api/v1/activities/', undefined, [{ id: 'org.example.Paint' }], yes],
    ['GET', `/api/v1/journal/${hers}?limit=9`, undefined, yes, 403],
    ['GET', `/api/v1/journal/${hers}?oid=a`, undefined, yes, 403],
    ['PUT', `/api/v1/journal/${hers}?oid=a`, entry(2), yes, 403],
    ['POST', `/api/v1/journal/${hers}`, entry(2), yes, 403],
    ['DELETE', `/api/v1/journal/${hers}?oid=c&type=partial`, undefined, yes, 403],
    ['GET', `/api/v1/journal/${shared}?oid=b&fields=text,metadata`, undefined, yes, yes],
    ['PUT', `/api/v1/journal/${shared}?oid=b`, entry(2), yes, yes],
    ['DELETE', `/api/v1/journal/${shared}?oid=c`, undefined, yes, yes],
    ['GET', '/api/v1/journal/nowhere?limit=9', undefined, 403, 403],
    ['POST', '/api/v1/stats/', { stats: [{ event_action: 'click' }] }, yes, yes],
    ['PUT', '/api/v1/assignments/deliveries/submit/x?oid=a', undefined, 404, 404],
  ]
  for (const [method, path, body, forDora, forEmil] of table) {
    const answers = []
    for (const login of [dora, emil, stranger, undefined]) answers.push(await ask(method, path, body, login))
    expect([method, path, ...answers]).toEqual([method, path, forDora, forEmil, 3, 3])
  }
})

it('lists a journal by what is asked, newest first', async () => {
  const fay = await child('Fay')
  const path = `/api/v1/journal/${fay.user.private_journal}`
  await ask(
    'PUT',
    `${path}?oid=a`,
    entry(10, { title: 'École 100%', activity: 'paint', textsize: 5, keep: 1 }),
    fay,
  )
  await ask(
    'PUT',
    `${path}?oid=b`,
    entry(30, { activity: 'paint', textsize: 9, assignmentId: 'x', dueDate: 7 }),
    fay,
  )
  await ask('PUT', `${path}?oid=c`, entry(20, { activity: 'chess', textsize: 1, keep: 0, dueDate: 8 }), fay)

  const table: [string, string, number][] = [
    ['', 'bca', 3],
    ['limit=2', 'bc', 3],
    ['limit=2&offset=2', 'a', 3],
    ['title=', 'bca', 3],
    ['title=%C3%A9cole', 'a', 1],
    ['title=%25', 'a', 1],
    ["title='--", '', 0],
    ['aid=paint', 'ba', 2],
    ['stime=20', 'bc', 2],
    ['favorite=true', 'a', 1],
    ['assignment=true', 'b', 1],
    ['sort=-textsize', 'bac', 3],
    ['sort=textsize', 'cab', 3],
    ['sort=-dueDate', 'cba', 3],
    ['sort=-password', 'bca', 3],
  ]
  for (const [question, ids, total] of table) {
    const reply = await ask('GET', `${path}?${question}`, undefined, fay)
    const found = reply.entries.map(({ objectId }: { objectId: string }) => objectId).join('')
    expect([question, found, reply.total]).toEqual([question, ids, total])
  }
})

it('gives back every text as it came, also a large one', async () => {
  const gus = await child('Gus')
  const path = `/api/v1/journal/${gus.user.private_journal}?oid=a`
  const large = 'data:image/png;base64,'.padEnd(50 * 1024 * 1024, 'iVBORw0KGgo')
  for (const text of ['', '\ud800 \0 "\\', { pages: [1, null] }, null, large]) {
    expect(await ask('PUT', path, entry(1, { __proto__: null, own: [{}] }, text), gus)).toEqual({
      objectId: 'a',
    })
    const { entries } = await ask('GET', path, undefined, gus)
    expect(entries[0].metadata).toEqual({ title: 'Entry 1', timestamp: 1, own: [{}], user_id: gus.user._id })
    expect(entries[0].text === text || JSON.stringify(entries[0].text) === JSON.stringify(text)).toBe(true)
  }
})

it('hands out an assignment and marks it as handed in', async () => {
  const hal = await child('Hal')
  const assignment = server.handOut({
    title: 'My village',
    activity: 'org.example.Paint',
    dueDate: Date.now() + 9e6,
  })
  const path = `/api/v1/journal/${hal.user.private_journal}`
  const read = async () => (await ask('GET', `${path}?assignment=true`, undefined, hal)).entries[0]

  const { objectId, metadata } = await read()
  expect(metadata).toMatchObject({ title: 'My village', assignmentId: assignment, isSubmitted: false })
  const submit = (id: string) =>
    ask('PUT', `/api/v1/assignments/deliveries/submit/${id}?oid=${objectId}`, undefined, hal)
  expect(await submit('another')).toBe(404)
  expect(await submit(assignment)).toEqual({})
  const handedIn = (await read()).metadata
  expect(handedIn).toMatchObject({ isSubmitted: true, submissionDate: expect.any(Number) })
  expect(handedIn.timestamp).toBeGreaterThan(metadata.timestamp)
})

it('forgets an account that is deleted, and refuses an expired session', async () => {
  const [ida, jon] = [await child('Ida'), await child('Jon')]
  await ask('PUT', `/api/v1/journal/${ida.user.private_journal}?oid=a`, entry(1), ida)
  expect(await ask('DELETE', `/api/v1/users/${ida.user._id}`, undefined, ida)).toEqual({})
  expect(await ask('GET', `/api/v1/users/${ida.user._id}`, undefined, ida)).toBe(3)
  const again = await child('Ida')
  expect(again.user.private_journal).not.toBe(ida.user.private_journal)

  server.endSessions()
  expect(await ask('GET', `/api/v1/users/${jon.user._id}`, undefined, jon)).toBe(3)
})

it('lets a child who comes again find her journal on a full disk', async () => {
  const lia = await child('Lia')
  const store = openStore(join(folder, 'data'))
  store.exec(`update sessions set expires = expires - 2 * 86400000;
    create trigger full before update on sessions begin select raise(fail, 'database or disk is full'); end`)
  expect(await ask('GET', `/api/v1/users/${lia.user._id}`, undefined, lia)).toEqual(lia.user)
  store.exec('drop trigger full')
  closeStore(store)
})

it('answers hostile bodies with a failure and goes on', async () => {
  const kim = await child('Kim')
  const deep = '['.repeat(200_000) + ']'.repeat(200_000)
  const bodies = [
    '',
    '{',
    'null',
    '[]',
    '{"user":{"name":"x"}}',
    '{"user":"{"}',
    '{"user":"null"}',
    '{"user":"[]"}',
    `{"journal":"{\\"metadata\\":{\\"a\\":${deep}}}"}`,
    '{"user":"{\\"name\\":{\\"$ne\\":1},\\"password\\":[]}"}',
    '{"user":"{\\"name\\":\\"<b>\\",\\"password\\":\\"abcd\\"}"}',
    '{"__proto__":{"user":"{}"},"constructor":"x"}',
  ]
  const paths = [
    ['POST', '/auth/signup/'],
    ['POST', '/auth/login/'],
    ['PUT', `/api/v1/users/${kim.user._id}`],
    ['PUT', `/api/v1/journal/${kim.user.private_journal}?oid=a`],
    ['PUT', `/api/v1/journal/${kim.user.private_journal}?oid=a&oid=b`],
    ['POST', '/api/v1/stats/'],
  ]
  for (const [method, path] of paths) {
    for (const body of bodies) {
      const headers = {
        'x-key': kim.user._id!,
        'x-access-token': kim.token,
        'content-type': 'application/json',
      }
      const reply = await fetch(server.url + path, { method, body, headers })
      expect([path, body.slice(0, 60), reply.status < 500 && typeof (await reply.json()).code]).toEqual([
        path,
        body.slice(0, 60),
        'number',
      ])
    }
  }
  expect(await ask('GET', `/api/v1/users/${kim.user._id}`, undefined, kim)).toEqual(kim.user)
})

it('serves the pages, and nothing beside them', async () => {
  expect(await (await fetch(server.url)).text()).toContain('Tembrolin')
  for (const path of ['/data/classroom.db/../../server.ts', '/..%2f..%2fetc/passwd', '/missing.html']) {
    expect((await fetch(server.url + path)).status).toBeGreaterThanOrEqual(400)
  }
})
