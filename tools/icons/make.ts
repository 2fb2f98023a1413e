import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { pictures } from './tables'

// With a folder as argument, only the tables in there.
for (const { file, text } of pictures(process.argv[2] ?? 'app')) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, text)
  console.log(file)
}
