import { createReadStream, statSync, type Stats } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, resolve, sep } from 'node:path'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.wav': 'audio/wav',
  '.webm': 'video/webm',
  '.mp4': 'video/mp4',
  '.woff2': 'font/woff2',
  '.woff': 'font/woff',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.txt': 'text/plain; charset=utf-8',
}

export interface PageServer {
  port: number
  close(): void
}

/**
 * Serves the built pages, read-only and on this machine alone. `ready` holds every answer back until
 * the window is prepared for the application's own pages.
 */
export function servePages(folder: string, ready: Promise<unknown> = Promise.resolve()): Promise<PageServer> {
  const root = resolve(folder)
  const server = createServer(async (request, response) => {
    if (request.method !== 'GET' && request.method !== 'HEAD') return response.writeHead(405).end()
    const found = fileOf(root, request.url ?? '/')
    if (!found) return response.writeHead(404).end()
    const { path, file } = found
    const tag = `"${file.size.toString(36)}-${file.mtimeMs.toString(36)}"`
    const headers = {
      'Content-Type': types[extname(path).toLowerCase()] ?? 'application/octet-stream',
      // Pages are asked for each time, so that they wait for the window. All else the browser keeps: an activity
      // has dozens of pictures, and on a slow machine each question takes long.
      'Cache-Control': path.endsWith('.html') ? 'no-cache' : 'max-age=31536000, immutable',
      ETag: tag,
      'Accept-Ranges': 'bytes',
    }
    await ready
    if (request.headers['if-none-match'] === tag) return response.writeHead(304, headers).end()
    const part = rangeOf(request.headers.range, file.size)
    response.writeHead(part ? 206 : 200, {
      ...headers,
      'Content-Length': part ? part.end - part.start + 1 : file.size,
      ...(part && { 'Content-Range': `bytes ${part.start}-${part.end}/${file.size}` }),
    })
    if (request.method === 'HEAD') return response.end()
    createReadStream(path, part ?? {})
      .on('error', () => response.destroy())
      .pipe(response)
  })
  server.keepAliveTimeout = 60_000
  return new Promise((resolve, reject) => {
    server.once('error', reject)
    server.listen(0, '127.0.0.1', () =>
      resolve({
        port: (server.address() as AddressInfo).port,
        close() {
          server.close()
          server.closeAllConnections()
        },
      }),
    )
  })
}

/** The file that an address means; nothing when there is none, or when it lies outside the folder. */
function fileOf(root: string, address: string): { path: string; file: Stats } | null {
  try {
    const wanted = resolve(root, '.' + decodeURIComponent(new URL(address, 'http://pages').pathname))
    const path = wanted === root ? resolve(root, 'index.html') : wanted
    const file = statSync(path)
    return path.startsWith(root + sep) && file.isFile() ? { path, file } : null
  } catch {
    return null
  }
}

/** Sounds and films are read in parts, so that a child can jump in them. */
function rangeOf(header: string | undefined, size: number): { start: number; end: number } | null {
  const match = /^bytes=(\d*)-(\d*)$/.exec(header ?? '')
  if (!match || (!match[1] && !match[2])) return null
  const start = match[1] ? Number(match[1]) : Math.max(0, size - Number(match[2]))
  const end = match[1] && match[2] ? Math.min(Number(match[2]), size - 1) : size - 1
  return start <= end ? { start, end } : null
}
