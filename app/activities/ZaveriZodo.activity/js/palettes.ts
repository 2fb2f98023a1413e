import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import type { L10n } from 'vorla-web/l10n'
import { levels, operations, type Level, type Operation } from './question'

/** Both raise "filter". */
export const levelPalette = (button: HTMLElement, l10n: L10n) =>
  new ChoicePalette<Level>(button, l10n.get('Level'), {
    event: 'filter',
    items: (Object.keys(levels) as Level[]).map((level) => ({
      id: level,
      value: level,
      label: l10n.get(level),
      icon: `icons/${level}.svg`,
    })),
  })

export const operationPalette = (button: HTMLElement, l10n: L10n) =>
  new ChoicePalette<Operation>(button, l10n.get('Filter'), {
    event: 'filter',
    items: Object.entries(operations).map(([operation, sign]) => ({
      id: `operation${operation}`,
      value: Number(operation) as Operation,
      label: sign,
      class: 'operation',
    })),
  })
