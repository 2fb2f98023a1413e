import { X509Certificate } from 'node:crypto'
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
  console.log(
    server.wasEmpty
      ? `It is new and empty: accounts and journals will lie in ${settings.dataFolder}`
      : `Accounts and journals lie in ${settings.dataFolder}`,
  )
  const { validTo } = settings.certificate ? new X509Certificate(settings.certificate.cert) : {}
  if (validTo && Date.parse(validTo) < Date.now()) {
    console.log(`The certificate has expired on ${validTo}: browsers refuse the pages until you renew it`)
  }

  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void server.close().finally(() => process.exit()))
  }
} catch (error) {
  const { code, message, port } = error as NodeJS.ErrnoException & { port?: number }
  const isTaken = code === 'EADDRINUSE'
  const reason = isTaken ? `port ${port} is taken. Is the server running already?` : message
  console.error(`The classroom server can't start: ${reason}`)
  process.exitCode = 1
}
