import { expect, test } from 'vitest'
import { newChart } from './chart'
import type { SharedPage } from './commands'
import { savedForm } from './saved'
import { SharedChart, type Command } from './sharedchart'

interface Child {
  name: string
  /** How many had come, with her. */
  arrivals: number
  page: SharedPage
  chart: SharedChart
  /** What is on its way to the server, and from there to her. */
  sent: Command[]
  coming: (() => void)[]
}

/** A classroom whose server hands everything on in one order, to each child as late as chance will have it. */
class Room {
  children: Child[] = []
  private arrivals = 0

  constructor(private readonly chance: (below: number) => number) {}

  come(name: string): Child {
    const page = {
      ...newChart({ stroke: '#005fe4', fill: '#ff2b34' }, name),
      selectedFontIdx: 0,
      configActive: false,
      textPalActive: false,
    }
    const sent: Command[] = []
    const chart = new SharedChart(page, {
      shared: true,
      send: (command) => void sent.push(structuredClone(command)),
    })
    const child = { name, arrivals: ++this.arrivals, page, chart, sent, coming: [] }
    this.children.push(child)
    this.tellAll()
    return child
  }

  leave(child: Child) {
    while (child.sent.length > 0) this.handOn(child)
    this.children = this.children.filter((other) => other !== child)
    this.tellAll()
  }

  /** False when everything has arrived. */
  goOn(): boolean {
    const busy = this.children.filter(({ sent, coming }) => sent.length + coming.length > 0)
    const child = busy[this.chance(busy.length)]
    if (!child) return false
    if (child.coming.length > 0 && (child.sent.length === 0 || this.chance(2))) child.coming.shift()!()
    else this.handOn(child)
    return true
  }

  private tellAll() {
    const host = this.children[0]!.name
    const { arrivals } = this
    for (const { name, chart, coming } of this.children) {
      coming.push(() => chart.usersChanged(host, name === host, arrivals))
    }
  }

  private handOn(child: Child) {
    const command = child.sent.shift()!
    for (const other of this.children) {
      if (command.arrivals! < other.arrivals) continue
      other.coming.push(() => other.chart.receive(child.name, structuredClone(command), other === child))
    }
  }
}

test('two come late, one leaves: no letter is lost, and all charts are equal', () => {
  for (let run = 1; run <= 200; run++) workTogether(run)
})

function workTogether(run: number) {
  let seed = run
  const chance = (below: number) => {
    seed = (seed * 48271) % 2147483647
    return Math.floor((seed / 2147483647) * below)
  }
  const room = new Room(chance)
  const names = ['Ada', 'Bo', 'Cleo']
  room.come('Ada').page.tabularData = names.map((key) => ({ x: '', y: '1', key }))
  room.come('Bo')
  while (room.goOn());

  const written: Record<string, string> = { Ada: '', Bo: '', Cleo: '' }
  for (let turn = 0; turn < 60; turn++) {
    const { name, page, chart } = room.children[chance(room.children.length)]!
    const rows = page.tabularData
    const [a, b] = [chance(rows.length), chance(rows.length)]
    const own = rows.findIndex(({ key }) => key === name)
    const write = () => {
      if (own < 0) return
      const letter = String.fromCharCode(97 + (turn % 26))
      written[name] += letter
      const selectedField = { i: own, axis: 'x', key: name } as const
      chart.run('updateTableData', { selectedField, value: rows[own]!.x + letter })
    }
    const others = [
      () => chart.run('addTableData', { obj: { x: turn, y: '1', key: `new ${turn}` }, idx: rows.length }),
      () => names.includes(rows[a]?.key ?? 'Ada') || chart.run('removeTableData', { idx: a, ...rows[a] }),
      () => chart.run('swapData', { a, b }),
      () => chart.run('updateTitle', { title: `${name} ${turn}` }),
      () => chart.run('updateFontSize', { selectedFontIdx: chance(3), value: chance(2) ? 2 : -2 }),
    ]
    ;(others[chance(10)] ?? write)()
    for (let steps = chance(6); steps > 0; steps--) room.goOn()
    if (turn === 20) for (const name of ['Cleo', 'Di']) room.come(name)
    if (turn === 50) room.leave(room.children[chance(3)]!)
  }
  while (room.goOn());

  const [first, ...rest] = room.children.map(({ page }) => savedForm(page))
  for (const other of rest) expect(other).toEqual(first)
  const texts = first!.tabularData.filter(({ key }) => names.includes(key!)).map(({ key, x }) => [key, x])
  expect(Object.fromEntries(texts)).toEqual(written)
}
