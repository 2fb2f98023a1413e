import { environment } from 'vorla-web/env'
import { brightColours, ColorPalette } from 'vorla-web/graphics/colorpalette'
import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import type { L10n } from 'vorla-web/l10n'
import { viewpointButtons } from 'vorla-web/viewpoint/buttons'
import type { Figure } from './figure'
import type { Mode } from './messages'
import type { ModelKey } from './models'
import type { Play } from './play'

const bodies: { id: string; value: ModelKey; key: string; icon: string }[] = [
  { id: 'model-body-button', value: 'body', key: 'BodyModel', icon: 'icons/model-body.svg' },
  { id: 'model-skeleton-button', value: 'skeleton', key: 'SkeletonModel', icon: 'icons/model-skeleton.svg' },
  { id: 'model-organs-button', value: 'organs', key: 'OrgansModel', icon: 'icons/model-organs.svg' },
]

const modes: { id: string; value: Mode; key: string; icon: string }[] = [
  { id: 'paint-button', value: 0, key: 'Paint', icon: 'icons/mode-paint.svg' },
  { id: 'tour-button', value: 1, key: 'Tour', icon: 'icons/mode-compass.svg' },
  { id: 'doctor-button', value: 2, key: 'Doctor', icon: 'icons/mode-doctor.svg' },
]

const button = (id: string) => document.getElementById(id) as HTMLButtonElement

/** Gives the buttons their meaning. The result shows what is chosen, and what others choose for this child. */
export function bindToolbar(play: Play, figure: Figure, l10n: L10n): () => void {
  const labelled = <Item extends { key: string }>(items: Item[]) =>
    items.map((item) => ({ ...item, label: l10n.get(item.key) }))

  const models = new ChoicePalette<ModelKey>(button('model-button'), l10n.get('SelectModel.title'), {
    id: 'model-palette',
    event: 'model-selected',
    field: 'model',
    items: labelled(bodies),
  })
  models.addEventListener('model-selected', () => void play.chooseModel(models.value!))

  const settings = new ChoicePalette<Mode>(button('settings-button'), l10n.get('Settings.title'), {
    id: 'settings-palette',
    event: 'mode-selected',
    field: 'mode',
    items: labelled(modes),
  })
  settings.addEventListener('mode-selected', () => play.chooseMode(settings.value!))

  const fill = new ColorPalette(button('color-button-fill'), l10n.get('FillColor.title'), {
    colours: brightColours,
    sliders: true,
    tint: true,
    event: 'color-selected-fill',
  })
  fill.getPalette().id = 'color-palette'
  fill.addEventListener('color-selected-fill', () => (play.colour = fill.getColor()))
  fill.setColor(environment().user?.colorvalue.fill ?? brightColours[0]!, true)
  play.colour = fill.getColor()

  viewpointButtons(figure, l10n, { narrowsFrom: 6, widensTo: 74 })

  return () => {
    models.select(play.model, true)
    settings.select(play.mode, true)
    button('model-button').dataset['model'] = play.model
    button('settings-button').dataset['mode'] = String(play.mode)
    for (const item of models.buttons) item.disabled = !play.leads && play.mode !== 0
    for (const item of settings.buttons) item.disabled = !play.leads
  }
}
