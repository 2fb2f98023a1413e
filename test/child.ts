import type { BrowserContext, Page } from '@playwright/test'

/** A child as the host keeps her on her computer. */
export const child = (name: string, more: object = {}) => ({
  name,
  color: 0,
  colorvalue: { stroke: '#005FE4', fill: '#FF2B34' },
  role: 'student',
  language: 'en',
  networkId: name,
  options: { sync: false, stats: false },
  server: { url: '' },
  ...more,
})

/** A child whose class meets at this port. */
export const classmate = (name: string, presence: number) =>
  child(name, { server: { url: 'http://localhost', presence } })

/** Seats her at a computer, before its first page opens. */
export const seat = (computer: BrowserContext | Page, who: object): Promise<unknown> =>
  computer.addInitScript((who) => (localStorage['vorla_settings'] ??= JSON.stringify(who)), who)
