import { expect, type Page } from '@playwright/test'

type Cell = [x: number, y: number]
const keys = { ArrowUp: [0, -1], ArrowRight: [1, 0], ArrowDown: [0, 1], ArrowLeft: [-1, 0] } as const

/** What a child sees: which cells are floor, where she stands and where the goal is. */
const look = (page: Page) =>
  page.locator('#maze').evaluate((canvas: HTMLCanvasElement) => {
    const { width, height } = canvas
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, width, height)
    const colour = (x: number, y: number) => data.slice((y * width + x) * 4, (y * width + x) * 4 + 3).join()
    const wall = '16,16,16'
    // Around the maze there is a wall, as thick as a cell.
    let [w, h] = [1, 1]
    const isWall = (length: number, at: (index: number) => string) =>
      Array.from({ length }, (_, index) => at(index)).every((each) => each === wall)
    while (w < width && isWall(height, (y) => colour(w, y))) w++
    while (h < height && isWall(width, (x) => colour(x, h))) h++
    if (w < 5 || h < 5) return { floor: [], columns: 0 } // it is about to appear, or the winner’s colour covers it
    const floor: Cell[] = []
    const ends: { start?: Cell; goal?: Cell } = {}
    for (let x = 1; (x + 1) * w <= width; x++)
      for (let y = 1; (y + 1) * h <= height; y++) {
        const [corner, middle] = [
          colour(x * w + 2, y * h + 2),
          colour(Math.round((x + 0.5) * w), Math.round((y + 0.5) * h)),
        ]
        if (middle === wall) continue
        floor.push([x, y])
        if (corner !== '255,255,255') ends.goal = [x, y]
        else if (middle !== corner) ends.start = [x, y]
      }
    return { floor, ...ends, columns: Math.floor(width / w) }
  })

const stepTime = 40

/** Time as the runner has it: it passes with the pictures of the screen, and a late one counts for 100 ms. */
const pass = (page: Page, time: number) =>
  page.evaluate(
    (time) =>
      new Promise<void>((passed) => {
        let last = performance.now()
        const next = (now: number) => {
          time -= Math.min(Math.max(0, now - last), 100)
          last = now
          if (time > 0) requestAnimationFrame(next)
          else passed()
        }
        requestAnimationFrame(next)
      }),
    time,
  )

/** Runs from the start to the goal with the arrow keys. */
export async function reachGoal(page: Page) {
  await expect.poll(async () => !!(await look(page)).start, { timeout: 10_000 }).toBe(true)
  const { floor, start, goal } = await look(page)
  const isFloor = ([x, y]: Cell) => floor.some((cell) => cell[0] === x && cell[1] === y)
  const around = ([x, y]: Cell) =>
    Object.entries(keys)
      .map(([key, [right, down]]) => ({ key, cell: [x + right, y + down] as Cell }))
      .filter(({ cell }) => isFloor(cell))

  const wayFrom = (here: Cell, from?: Cell): { key: string; cell: Cell }[] | null => {
    if (String(here) === String(goal)) return []
    for (const next of around(here)) {
      const rest = String(next.cell) === String(from) ? null : wayFrom(next.cell, here)
      if (rest) return [next, ...rest]
    }
    return null
  }
  let steps = 0
  let press = true
  for (const { key, cell } of wayFrom(start!)!) {
    if (press) {
      await pass(page, (steps + 1) * stepTime)
      await page.keyboard.press(key)
      steps = 0
    }
    steps++
    press = around(cell).length !== 2
  }
  // The winner’s colour covers the maze.
  await expect.poll(async () => (await look(page)).columns, { intervals: [100] }).toBe(0)
}

export async function play(page: Page) {
  await reachGoal(page)
  await reachGoal(page)
  await expect.poll(async () => (await look(page)).columns).toBe(11)
}

/** The third maze is there again. */
export async function comeBack(page: Page) {
  await expect.poll(async () => (await look(page)).columns).toBe(11)
}
