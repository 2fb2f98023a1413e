import { expect, it } from 'vitest'
import { settingsFrom } from './settings'

it('takes the words that a teacher writes, and says which of them is wrong', () => {
  expect(settingsFrom({ TEMBROLIN_CONSENT: 'Yes', TEMBROLIN_STATISTICS: '0' })).toMatchObject({
    consentNeed: true,
    statistics: false,
    minPasswordSize: 4,
  })
  const wrong = {
    CONSENT: 'on',
    POLICY_URL: 'school.example/rules',
    MIN_PASSWORD: '1000',
    PAGES: import.meta.dirname,
    KEY: 'key.pem',
  }
  for (const [name, value] of Object.entries(wrong)) {
    expect(() => settingsFrom({ [`TEMBROLIN_${name}`]: value })).toThrow(`TEMBROLIN_${name}`)
  }
})
