import { readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { list, orElse, untilUnused } from './lock.ts'

/*
 * The browser keeps its newest changes in logs of records, each with a checksum. A full disk or a power cut leaves half
 * a record there. The browser would write on behind it, find the log damaged when it opens it again, and delete the
 * child's whole journal. So what is torn is taken out before it starts.
 */

export async function mendLogs(store: string): Promise<void> {
  const isTorn = (path: string) => orElse(false, () => !!recordsIfTorn(readFileSync(path)))
  // What a browser is writing right now looks torn too.
  if (!logsIn(store).some(isTorn) || !(await untilUnused(store))) return
  // One that can't be written keeps nobody from starting.
  for (const path of logsIn(store)) orElse(undefined, () => mendLog(path))
}

function logsIn(store: string): string[] {
  const within = (folders: string[]) =>
    folders.flatMap((folder) => list(folder).map((name) => join(folder, name)))
  const kinds = ['IndexedDB', 'Local Storage'].map((kind) => join(store, 'browser/Default', kind))
  // The manifest, which tells what the browser's other files hold, is such a log too.
  return within(within(kinds)).filter((path) => /\b(\d+\.log|MANIFEST-\d+)$/.test(path))
}

function mendLog(path: string): void {
  const records = recordsIfTorn(readFileSync(path))
  if (!records) return
  // The browser takes it away when a power cut leaves it.
  const mended = join(dirname(path), '000000.dbtmp')
  writeFileSync(mended, written(records), { mode: 0o600, flush: true })
  renameSync(mended, path)
}

const blockSize = 32_768
/** Checksum (4 bytes), length (2) and kind (1). */
const headSize = 7
/** A record that doesn't fit into its block comes in parts. */
const [single, first, middle, last] = [1, 2, 3, 4]

/** What is whole in a torn log, each record in its parts; null when nothing is torn. */
function recordsIfTorn(log: Buffer): Buffer[][] | null {
  const records: Buffer[][] = []
  let parts: Buffer[] = []
  let isTorn = false
  for (let at = 0; at < log.length;) {
    const room = blockSize - (at % blockSize)
    const end = endOfPart(log, at)
    if (!end) {
      // The last bytes of a block stay empty when no head fits there.
      if (room >= headSize) [parts, isTorn] = [[], true]
      at++
      continue
    }
    const kind = log[at + 6]!
    const begins = kind === single || kind === first
    // After a failure the browser counts what it hasn't written, and misses the ends of the blocks.
    if (begins === parts.length > 0 || end > at + room) isTorn = true
    if (begins) parts = []
    if (begins || parts.length) parts.push(log.subarray(at + headSize, end))
    if (parts.length && (kind === single || kind === last)) {
      records.push(parts)
      parts = []
    }
    at = end
  }
  return isTorn || parts.length ? records : null
}

/** 0 where no whole part begins. */
function endOfPart(log: Buffer, at: number): number {
  const kind = log[at + 6]
  if (!kind || kind > last) return 0
  const end = at + headSize + log.readUInt16LE(at + 4)
  return end <= log.length && log.readUInt32LE(at) === checksum(log.subarray(at + 6, end)) ? end : 0
}

function written(records: Buffer[][]): Buffer {
  const log: Buffer[] = []
  let room = blockSize
  for (const parts of records) {
    let rest = Buffer.concat(parts)
    for (let isFirst = true, isLast = false; !isLast; isFirst = false) {
      if (room < headSize) {
        log.push(Buffer.alloc(room))
        room = blockSize
      }
      const text = rest.subarray(0, room - headSize)
      rest = rest.subarray(text.length)
      isLast = !rest.length
      const part = Buffer.concat([Buffer.alloc(headSize), text])
      part[6] = isFirst ? (isLast ? single : first) : isLast ? last : middle
      part.writeUInt16LE(text.length, 4)
      part.writeUInt32LE(checksum(part.subarray(6)))
      log.push(part)
      room -= part.length
    }
  }
  return Buffer.concat(log)
}

const table = Uint32Array.from({ length: 256 }, (_, byte) => {
  for (let bit = 0; bit < 8; bit++) byte = (byte >>> 1) ^ (byte & 1 ? 0x82f63b78 : 0)
  return byte
})

/** CRC-32C, turned and shifted as such logs hold it. */
function checksum(bytes: Buffer): number {
  let crc = -1
  for (let at = 0; at < bytes.length; at++) crc = table[(crc ^ bytes[at]!) & 255]! ^ (crc >>> 8)
  crc = ~crc
  return (((crc >>> 15) | (crc << 17)) + 0xa282ead8) >>> 0
}
