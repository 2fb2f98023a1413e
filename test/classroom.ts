import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { startServer, type ClassroomServer, type ServerOptions } from '../server/server.ts'

/** Opens a server with empty accounts for as long as it is used. */
export async function openClassroom(
  use: (classroom: ClassroomServer) => Promise<void>,
  options: Partial<ServerOptions> = {},
): Promise<void> {
  const dataFolder = mkdtempSync(join(tmpdir(), 'classroom-'))
  const classroom = await startServer({ dataFolder, pages: dataFolder, ...options })
  await use(classroom)
  await classroom.close()
  rmSync(dataFolder, { recursive: true })
}
