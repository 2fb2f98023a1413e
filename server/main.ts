import { networkInterfaces } from 'node:os'
import { startServer } from './server'
import { settingsFrom } from './settings'

try {
  const settings = settingsFrom(process.env)
  const server = await startServer(settings)

  const { protocol, port } = new URL(server.url)
  const addresses = Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => `${protocol}//${address}:${port}`)
  const isPublic = settings.host === '0.0.0.0' || settings.host === '::'
  console.log(`The classroom is open at ${[server.url, ...(isPublic ? addresses : [])].join(' and ')}`)
  console.log(`Accounts and journals lie in ${settings.dataFolder}`)

  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void server.close().finally(() => process.exit()))
  }
} catch (error) {
  console.error(`The classroom server can't start: ${(error as Error).message}`)
  process.exitCode = 1
}
