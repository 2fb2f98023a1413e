import { expect, it } from 'vitest'
import { systemName } from './device'

it.each([
  ['Mozilla/5.0 (Linux; Android 13; Pixel 7)', 'Android'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', 'iOS'],
  ['Mozilla/5.0 (X11; CrOS x86_64 14541.0.0)', 'Chrome OS'],
  ['Mozilla/5.0 (X11; Linux x86_64)', 'Linux'],
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64)', 'Windows 10'],
  ['Mozilla/5.0 (Windows NT 9.9)', 'Windows NT 4.0'],
  ['something else', undefined],
])('%s is %s', (userAgent, name) => expect(systemName(userAgent)).toBe(name))
