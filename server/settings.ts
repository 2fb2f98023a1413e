import { existsSync, readFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { basename, dirname, join, resolve } from 'node:path'
import { longestPassword } from './incoming'
import type { ServerOptions } from './server'

type Environment = Record<string, string | undefined>

const answers = new Map(Object.entries({ 1: true, true: true, yes: true, 0: false, false: false, no: false }))

const largestPort = 65_535

/** Reads the settings from the environment. Without any, a class can start. */
export function settingsFrom(environment: Environment, here = import.meta.dirname): ServerOptions {
  const text = (name: string) => environment[`TEMBROLIN_${name}`] || undefined
  const check = (name: string, isRight: boolean, rule: string) => {
    if (!isRight) throw new Error(`TEMBROLIN_${name} ${rule}`)
  }
  const isOn = (name: string) => {
    const answer = answers.get((text(name) ?? 'no').toLowerCase())
    check(name, answer !== undefined, 'must be yes or no')
    return answer
  }
  const number = (name: string, otherwise: number, largest: number) => {
    const value = Number(text(name) ?? otherwise)
    check(
      name,
      Number.isInteger(value) && value >= 0 && value <= largest,
      `must be a number from 0 to ${largest}`,
    )
    return value
  }
  const [cert, key] = [text('CERTIFICATE'), text('KEY')]
  if (!cert !== !key) throw new Error('TEMBROLIN_CERTIFICATE and TEMBROLIN_KEY go together')
  const [pages, policyUrl] = [text('PAGES'), text('POLICY_URL')]
  check('PAGES', !pages || existsSync(join(pages, 'index.html')), 'must be a folder with an index.html')
  check('POLICY_URL', !policyUrl || /^https?:\/\/./.test(policyUrl), 'must begin with http:// or https://')

  return {
    dataFolder: resolve(text('DATA') ?? join(homedir(), '.tembrolin-server')),
    pages: resolve(pages ?? builtPages(here)),
    host: text('HOST') ?? '0.0.0.0',
    port: number('PORT', 8080, largestPort),
    presencePort: number('PRESENCE_PORT', 8039, largestPort),
    name: text('NAME'),
    description: text('DESCRIPTION'),
    minPasswordSize: number('MIN_PASSWORD', 4, longestPassword),
    statistics: isOn('STATISTICS'),
    consentNeed: isOn('CONSENT'),
    policyUrl,
    certificate:
      cert && key ? { cert: readFileSync(cert, 'utf8'), key: readFileSync(key, 'utf8') } : undefined,
  }
}

// The built server stands beside the built pages.
const builtPages = (here: string) =>
  basename(dirname(here)) === 'build' ? join(here, '../app') : join(here, '../build/app')
