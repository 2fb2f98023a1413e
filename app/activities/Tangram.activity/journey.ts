import { expect, type Page } from '@playwright/test'

type Corners = [x: number, y: number][]

/** Where corners are on the screen, from the leftmost one. */
const cornersOf = (page: Page, selector: string): Promise<Corners[]> =>
  page.locator(selector).evaluateAll((polygons) =>
    (polygons as SVGPolygonElement[]).map((polygon) => {
      const matrix = polygon.getScreenCTM()!
      const corners = [...polygon.points].map((point) => point.matrixTransform(matrix))
      return corners.map(({ x, y }): [number, number] => [x, y]).sort(([a, b], [c, d]) => a - c || b - d)
    }),
  )

const middleOf = (corners: Corners) =>
  [0, 1].map((axis) => corners.reduce((sum, corner) => sum + corner[axis]!, 0) / corners.length) as [
    number,
    number,
  ]

/** Whether one lies as the other does, if only it were moved there. */
function isTurnedLike(a: Corners, b: Corners) {
  const [from, to] = [middleOf(a), middleOf(b)]
  const near = ([x, y]: [number, number], [u, v]: [number, number]) =>
    Math.abs(x - from[0] - u + to[0]) + Math.abs(y - from[1] - v + to[1]) < 3
  return a.length === b.length && a.every((corner) => b.some((other) => near(corner, other)))
}

/** Pieces glide where they go. */
async function rest(stage: Element) {
  await Promise.all(stage.getAnimations({ subtree: true }).map(({ finished }) => finished))
}

/** Turns each piece until it fits somewhere, and pulls it there. */
export async function layFigure(page: Page, count = 7) {
  for (let piece = 0; piece < count; piece++) {
    const selector = `[data-tan="${piece}"] polygon`
    for (let turns = 0; turns < 8; turns++) {
      await page.locator('.stage').evaluate(rest)
      const [corners] = await cornersOf(page, selector)
      const places = await cornersOf(page, '.target polygon')
      const [x, y] = middleOf(corners!)
      const place = places.find((place) => isTurnedLike(corners!, place))
      if (place) {
        const [right, down] = middleOf(place)
        await page.mouse.move(x, y)
        await page.mouse.down()
        await page.mouse.move(x + 8, y + 8)
        await page.mouse.move(right + 6, down + 12, { steps: 4 })
        await page.mouse.up()
        break
      }
      await page.mouse.click(x, y)
    }
  }
}

const places = (page: Page) => page.locator('.target polygon')

export async function play(page: Page) {
  await page.locator('.tangram-card').first().click()
  await expect(places(page)).toHaveCount(7)
  await layFigure(page)
  await expect(page.locator('.emoji-won-block')).toBeVisible()

  await page.locator('.btn-restart').click()
  await expect(places(page)).toHaveCount(7)
  await layFigure(page, 2)
  await expect(places(page)).toHaveCount(5)
}

/** What was laid lies there still. */
export async function comeBack(page: Page) {
  await expect(places(page)).toHaveCount(5)
}
