import type { App, Directive } from 'vue'
import * as activitypalette from '../graphics/activitypalette'
import * as colorpalette from '../graphics/colorpalette'
import * as menupalette from '../graphics/menupalette'
import * as palette from '../graphics/palette'
import * as presencepalette from '../graphics/presencepalette'
import { register } from '../modules'
import * as components from './all'

export * from './all'

/** Hides an element but keeps its place. */
const visible: Directive<HTMLElement, unknown> = (element, { value }) => {
  element.style.visibility = value ? 'visible' : 'hidden'
}

/** `app.use(VorlaComponents)` makes the components known in all templates of a page. */
export const VorlaComponents = {
  install(app: App): void {
    for (const [name, component] of Object.entries(components)) app.component(name, component)
    app.directive('visible', visible)
    register({
      'vorla-web/graphics/palette': palette,
      'vorla-web/graphics/activitypalette': activitypalette,
      'vorla-web/graphics/presencepalette': presencepalette,
      'vorla-web/graphics/colorpalette': colorpalette,
      'vorla-web/graphics/menupalette': menupalette,
    })
  },
}

type Components = typeof components
declare module 'vue' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface GlobalComponents extends Components {}
  interface GlobalDirectives {
    vVisible: typeof visible
  }
}
