import { readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { drawings } from './drawings'
import { fill } from './outline'
import { minus } from './pieces'
import type { Tan } from './pieces'
import { writeSheet } from './sheet'
import { fit } from './sketch'

// Lays the seven pieces of Tangram's figures, as they are drawn in drawings.ts.
// `npx tsx tools/tangram/make.ts Cat "Fir Tree"` shows in how many ways they can lie, the best first;
// `npx tsx tools/tangram/make.ts Cat=3` puts the third one into the game.

interface Category {
  id: number
  name: string
  tangrams: { id: string; name: string; targetTans: object[] }[]
}

const file = join(import.meta.dirname, '../../app/activities/Tangram.activity/data/figures.json')

const shown: { name: string; ways: Tan[][] }[] = []
for (const wish of process.argv.slice(2)) {
  const [name, choice] = wish.split('=') as [string, string?]
  const ways = waysOf(name)
  const chosen = ways[Number(choice) - 1]
  if (chosen) put(name, chosen)
  else shown.push({ name, ways })
}
if (shown.length > 0) console.log(writeSheet(join(tmpdir(), 'tangram.png'), shown))

function waysOf(name: string): Tan[][] {
  const drawing = Object.values(drawings).find((category) => name in category)?.[name]
  if (!drawing) throw new Error(`There is no drawing of ${name}.`)
  if (typeof drawing !== 'string') return fit(drawing)
  const way = fill(drawing)
  return way ? [way] : []
}

function put(name: string, tans: Tan[]) {
  const dataSet = JSON.parse(readFileSync(file, 'utf8')) as { data: Category[] }
  const { id, tangrams } = dataSet.data.find((category) => name in drawings[category.name]!)!
  const [first, ...others] = [...tans].sort((a, b) => a.type - b.type) as [Tan, ...Tan[]]
  const targetTans = [first, ...others].map(({ type, turn, anchor }) => {
    const [a, b, c, d] = minus(anchor, first.anchor)
    return { anchor: { x: [a, b], y: [c, d] }, tanType: type, orientation: turn }
  })
  const known = tangrams.find((figure) => figure.name === name)
  if (known) known.targetTans = targetTans
  else tangrams.push({ id: `${id}#${tangrams.length + 1}`, name, targetTans })
  writeFileSync(file, withPiecesOnLines(JSON.stringify(dataSet, null, 2)))
}

/** As the formatter leaves it. */
function withPiecesOnLines(text: string): string {
  const onOneLine = (piece: string) => piece.replace(/\s+/g, ' ').replace(/\[ | \]/g, (edge) => edge.trim())
  return `${text.replace(/\{\s+"anchor":[^}]+\}[^}]+\}/g, onOneLine)}\n`
}
