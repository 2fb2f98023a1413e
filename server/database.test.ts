import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import { closeStore, openStore } from './database'

const folder = mkdtempSync(join(tmpdir(), 'classroom-'))
afterAll(() => rmSync(folder, { recursive: true }))

it('opens again, but not when a part of it is damaged', () => {
  closeStore(openStore(folder))
  closeStore(openStore(folder))
  const file = join(folder, 'classroom.db')
  const bytes = readFileSync(file)
  writeFileSync(file, bytes.fill(7, bytes.length - 4096))
  expect(() => openStore(folder)).toThrow('the database is damaged')
})
