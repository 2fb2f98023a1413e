import type { Area } from './home/layout'

/** The part of the main screen that a view fills. */
export function viewArea(): Area {
  const { offsetWidth: width, offsetHeight: height } = document.getElementById('canvas') ?? document.body
  return { width, height }
}

/** Whether a name is among those that the child searches for. */
export const matches = (name: string, filter: string): boolean =>
  name.toUpperCase().includes(filter.toUpperCase())
