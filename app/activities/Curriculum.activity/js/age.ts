import { text } from 'vorla-web/graphics/chooser/texts'
import { elapsed } from 'vorla-web/l10n'

/** "2 days, 3 hours ago", in the words of the journal. */
export const age = (timestamp: number): string => elapsed(Date.now() - timestamp, text)
