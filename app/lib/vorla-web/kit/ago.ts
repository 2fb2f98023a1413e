import { text } from '../graphics/chooser/texts'
import { elapsed } from '../l10n'

/** "2 days, 3 hours ago", in the user's language; with one level "2 days ago". */
export const ago = (timestamp: number, levels = 2): string => elapsed(Date.now() - timestamp, text, levels)
