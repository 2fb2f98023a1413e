import { readdirSync, readFileSync, truncateSync } from 'node:fs'
import { join } from 'node:path'

/*
 * The browser keeps its newest changes in logs of records, each with a checksum. A full disk or a power cut leaves half
 * a record. The browser would write on behind it, find the log damaged at its start after that, and delete the
 * child's whole journal. So what is torn is cut off before it starts.
 */

export function cutTornLogs(store: string): void {
  for (const name of ['IndexedDB', 'Local Storage']) {
    const folder = join(store, 'browser/Default', name)
    try {
      for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
        if (!file.endsWith('.log')) continue
        const log = readFileSync(join(folder, file))
        const whole = wholeLength(log)
        if (whole < log.length) truncateSync(join(folder, file), whole)
      }
    } catch {
      // The browser was never started here, or a log is held by somebody.
    }
  }
}

const blockSize = 32_768
/** Checksum (4 bytes), length (2) and kind (1). */
const headSize = 7
/** What is longer than a block comes in parts: these kinds end it. */
const [single, last] = [1, 4]

/** How much of a log can be read, up to the end of a record. */
export function wholeLength(log: Buffer): number {
  let whole = 0
  for (let at = 0; at + headSize <= log.length;) {
    const room = blockSize - (at % blockSize)
    if (room < headSize) {
      at += room
      continue
    }
    const end = at + headSize + log.readUInt16LE(at + 4)
    if (end > log.length || end > at + room || log.readUInt32LE(at) !== checksum(log, at + 6, end)) break
    if (log[at + 6] === single || log[at + 6] === last) whole = end
    at = end
  }
  return whole
}

const table = Uint32Array.from({ length: 256 }, (_, byte) => {
  for (let bit = 0; bit < 8; bit++) byte = (byte >>> 1) ^ (byte & 1 ? 0x82f63b78 : 0)
  return byte
})

/** CRC-32C, turned and shifted as such logs hold it. */
function checksum(log: Buffer, from: number, to: number): number {
  let crc = -1
  for (let at = from; at < to; at++) crc = table[(crc ^ log[at]!) & 255]! ^ (crc >>> 8)
  crc = ~crc
  return (((crc >>> 15) | (crc << 17)) + 0xa282ead8) >>> 0
}
