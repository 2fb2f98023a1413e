import { writeFileSync } from 'node:fs'
import { stylesheet } from './stylesheet'

writeFileSync(new URL('../../app/css/yeffcolor.css', import.meta.url), stylesheet())
