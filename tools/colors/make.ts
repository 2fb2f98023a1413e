/*
 * Writes the text of stylesheet over the library’s yeffcolor.css, replacing what was there.
 */
import { writeFileSync } from 'node:fs'
import { stylesheet } from './stylesheet'

writeFileSync(new URL('../../app/lib/vorla-web/graphics/css/yeffcolor.css', import.meta.url), stylesheet())
