import { text } from 'vorla-web/components/text'

/** Categories and figures of ours have a name in each language; what a teacher has named keeps her word for it. */
export function nameOf(name: string): string {
  const key = `Data${name.replaceAll(' ', '')}`
  const known = text(key)
  return known === key ? name : known
}
