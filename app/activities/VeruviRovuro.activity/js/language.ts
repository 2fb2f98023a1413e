import { environment } from 'vorla-web/env'
import { languageOf } from 'vorla-web/l10n'
import { moneyIn } from './incomes'
import { serviceLanguage } from './service'

/** Of the child, as far as the service speaks it. */
export const language = serviceLanguage(languageOf(environment()))
export const money = moneyIn(language)
