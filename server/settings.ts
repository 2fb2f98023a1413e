import { readFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { basename, dirname, join, resolve } from 'node:path'
import type { ServerOptions } from './server'

type Environment = Record<string, string | undefined>

/** Reads the settings from the environment. Without any, a class can start. */
export function settingsFrom(environment: Environment, here = import.meta.dirname): ServerOptions {
  const text = (name: string) => environment[`TEMBROLIN_${name}`] || undefined
  const isOn = (name: string) => ['1', 'true', 'yes'].includes(text(name) ?? '')
  const number = (name: string, otherwise: number) => {
    const value = Number(text(name) ?? otherwise)
    if (!Number.isInteger(value) || value < 0) throw new Error(`TEMBROLIN_${name} must be a number`)
    return value
  }
  const [cert, key] = [text('CERTIFICATE'), text('KEY')]
  if (!cert !== !key) throw new Error('TEMBROLIN_CERTIFICATE and TEMBROLIN_KEY go together')

  return {
    dataFolder: resolve(text('DATA') ?? join(homedir(), '.tembrolin-server')),
    pages: resolve(text('PAGES') ?? builtPages(here)),
    host: text('HOST') ?? '0.0.0.0',
    port: number('PORT', 8080),
    presencePort: number('PRESENCE_PORT', 8039),
    name: text('NAME'),
    description: text('DESCRIPTION'),
    minPasswordSize: number('MIN_PASSWORD', 4),
    statistics: isOn('STATISTICS'),
    consentNeed: isOn('CONSENT'),
    policyUrl: text('POLICY_URL'),
    certificate:
      cert && key ? { cert: readFileSync(cert, 'utf8'), key: readFileSync(key, 'utf8') } : undefined,
  }
}

// The built server stands beside the built pages.
const builtPages = (here: string) =>
  basename(dirname(here)) === 'build' ? join(here, '../app') : join(here, '../build/app')
