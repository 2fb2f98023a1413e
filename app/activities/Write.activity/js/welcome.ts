import Delta from 'quill-delta'
import type { UserRecord } from 'vorla-web/env'
import { loadDataUrl } from 'vorla-web/kit/files'
import type { L10n } from 'vorla-web/l10n'

export const loadPicture = (): Promise<string> => loadDataUrl('images/welcome.png', 'image/png')

/** What stands on a new sheet: a greeting, what can be done here, and a picture. */
export function welcomeDocument({ get }: L10n, image: string, user?: UserRecord): Delta {
  const greeting = get('Welcome', { username: user?.name ?? '' }).trim()
  return new Delta()
    .insert(greeting, { size: '40px', bold: true, color: user?.colorvalue.stroke ?? '#005fe4' })
    .insert(`\n${get('Write')}\n${get('Writefeatures')}\n${get('Enjoy')}\n\n`)
    .insert({ image })
    .insert('\n')
}
