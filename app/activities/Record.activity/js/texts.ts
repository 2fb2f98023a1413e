import { createL10n } from 'vorla-web/l10n'

export const l10n = createL10n()
