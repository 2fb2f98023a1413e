// A full school for ten seconds: npx tsx server/bench.ts
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { WebSocket } from 'ws'
import { startServer } from './server'

const children = 200
const activities = 20
const messagesEachSecond = 20
const savesEachSecond = 10
const seconds = 10

const color = { stroke: '#005FE4', fill: '#FF2B34' }

if (process.send) await serve()
else await measure()

/** The server has a process of its own, so that its work isn't mixed with the children's. */
async function serve() {
  const dataFolder = process.argv[2]!
  const server = await startServer({ dataFolder, pages: dataFolder })
  process.send!({ url: server.url, presencePort: server.presencePort })
  let before = process.cpuUsage()
  process.on('message', async (wish) => {
    const { user, system } = process.cpuUsage(before)
    if (wish === 'work')
      process.send!({ cores: (user + system) / 1e6 / seconds, memory: process.memoryUsage().rss })
    if (wish === 'stop') await server.close().then(() => process.disconnect())
    before = process.cpuUsage()
  })
}

async function measure() {
  const folder = mkdtempSync(join(tmpdir(), 'classroom-'))
  const server = fork(import.meta.filename, [folder])
  const ask = async (wish: string) => (server.send(wish), (await once(server, 'message'))[0])
  const [{ url, presencePort }] = await once(server, 'message')

  const times = {
    'list of users': [],
    'list of shared activities': [],
    message: [],
    'saved entry': [],
  } as Record<string, number[]>
  const timers: NodeJS.Timeout[] = []
  /** Starts at a moment of its own, as children do. */
  const every = (ms: number, act: () => void) => {
    timers.push(setTimeout(() => (act(), timers.push(setInterval(act, ms))), Math.random() * ms))
  }

  const groups: string[] = []
  const sockets: WebSocket[] = []
  for (let child = 0; child < children; child++) {
    const socket = new WebSocket(`ws://127.0.0.1:${presencePort}`)
    sockets.push(socket)
    await once(socket, 'open')
    socket.send(JSON.stringify({ name: `Child ${child}`, networkId: `child-${child}`, colorvalue: color }))
    const asked = { 1: 0, 3: 0 }
    const answered = new Promise<string>((resolve) =>
      socket.on('message', (frame: Buffer) => {
        const type = Number(String.fromCharCode(frame[8]!))
        if (type === 1) times['list of users']!.push(performance.now() - asked[1])
        if (type === 3) times['list of shared activities']!.push(performance.now() - asked[3])
        if (type === 8) times.message!.push(performance.now() - JSON.parse(frame.toString()).data.sent)
        if (type === 2) resolve(JSON.parse(frame.toString()).data)
        if (type === 4) resolve('')
      }),
    )
    const isSharer = child < activities
    const group = groups[child % activities]
    socket.send(JSON.stringify(isSharer ? { type: 2, activityId: 'org.example.Paint' } : { type: 4, group }))
    if (isSharer) groups.push(await answered)
    else await answered

    for (const type of [1, 3] as const) {
      every(1000, () => {
        asked[type] = performance.now()
        socket.send(JSON.stringify({ type }))
      })
    }
    if (isSharer) {
      every(1000 / messagesEachSecond, () => {
        const data = {
          sent: performance.now(),
          user: { networkId: `child-${child}` },
          content: 'x'.repeat(200),
        }
        socket.send(JSON.stringify({ type: 8, group: groups[child], data }))
      })
    }
  }

  const post = (path: string, user: string) =>
    fetch(url + path, { method: 'POST', body: JSON.stringify({ user }) }).then((reply) => reply.json())
  const account = JSON.stringify({ name: 'Ada', password: 'abcd', color })
  await post('/auth/signup/', account)
  const { token, user } = await post('/auth/login/', account)
  const headers = { 'x-key': user._id, 'x-access-token': token }
  let saves = 0
  every(1000 / savesEachSecond, async () => {
    const journal = JSON.stringify({ metadata: { timestamp: Date.now() }, text: 'x'.repeat(50_000) })
    const before = performance.now()
    const path = `${url}/api/v1/journal/${user.private_journal}?oid=${saves++}`
    await fetch(path, { method: 'PUT', headers, body: JSON.stringify({ journal }) })
    times['saved entry']!.push(performance.now() - before)
  })

  await new Promise((resolve) => setTimeout(resolve, 1500))
  for (const list of Object.values(times)) list.length = 0
  await ask('work')
  await new Promise((resolve) => setTimeout(resolve, seconds * 1000))
  const { cores, memory } = await ask('work')

  timers.forEach(clearTimeout)
  sockets.forEach((socket) => socket.terminate())
  console.log(
    `${children} children, ${activities} shared activities with ${messagesEachSecond} messages a second each, ` +
      `${savesEachSecond} saves a second, for ${seconds} s\n`,
  )
  for (const [what, list] of Object.entries(times)) {
    list.sort((a, b) => a - b)
    const at = (part: number) => `${list[Math.floor((list.length - 1) * part)]!.toFixed(1)} ms`.padStart(9)
    console.log(
      `${what.padEnd(26)} ${String(list.length).padStart(6)} ×  median ${at(0.5)}  99 % ${at(0.99)}  longest ${at(1)}`,
    )
  }
  console.log(
    `\nThe server used ${(cores * 100).toFixed(0)} % of one core and ${(memory / 2 ** 20).toFixed(0)} MB.`,
  )

  server.send('stop')
  await once(server, 'exit')
  rmSync(folder, { recursive: true })
}
