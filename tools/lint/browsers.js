import { readFileSync } from 'node:fs'
import { features } from 'web-features'

/** The build aims at them too. */
const oldest = JSON.parse(readFileSync(new URL('../browsers.json', import.meta.url), 'utf8'))

const allowed = new Set([
  // `tools/vite/missing.ts` adds them where they are missing.
  ...['ariaBusy', 'ariaExpanded', 'ariaLabel', 'ariaPressed'],
  ...['fontBoundingBoxAscent', 'fontBoundingBoxDescent', 'Intl.Segmenter'],
  // They work; only details came later.
  ...['AbortSignal.timeout', 'enumerateDevices'],
  // An entry of the journal has one of its own.
  'getMetadata',
])

const { compare } = new Intl.Collator('en', { numeric: true })

/**
 * The oldest browsers that lack a part, by its key in the published tables, such as "api.URL.canParse_static". What some
 * browser lacks to this day is left out: whoever uses it can see that.
 */
const lacking = new Map()
for (const { status } of Object.values(features))
  for (const [key, { baseline, support }] of Object.entries(status?.by_compat_key ?? {})) {
    if (!baseline) continue
    const since = { ...support, ios: support.safari_ios }
    const late = Object.keys(oldest).filter((browser) => compare(since[browser], oldest[browser]) > 0)
    const names = late.map((browser) => `${browser} ${oldest[browser]}`)
    lacking.set(key, names)
  }

/** By the name alone, since nothing tells what an object is; a name of one word may be anybody's. */
const members = new Map()
for (const [key, browsers] of lacking) {
  const [, owner, member] = /^(api\.\w+)\.([a-z]+[A-Z][a-zA-Z]*)$/.exec(key) ?? []
  if (!member || lacking.get(owner)?.length) continue
  members.set(member, members.get(member)?.length === 0 ? [] : browsers)
}

/** What is asked for with `?.`, `??`, `typeof` or `if` may be missing. */
const isAsked = (node) => {
  const { type, optional, callee, left, operator, test } = node.parent
  return (
    (optional && callee === node) ||
    (type === 'LogicalExpression' && left === node) ||
    operator === 'typeof' ||
    test === node
  )
}

/** Says what the pages ask for and the oldest browsers lack. JavaScript's own parts are held by `lib` in tsconfig.json. */
export const browsers = {
  meta: { type: 'problem', schema: [], messages: { missing: '{{name}} is missing in {{browsers}}' } },
  create(context) {
    function check(node, name, missing) {
      if (!missing?.length || allowed.has(name)) return
      context.report({ node, messageId: 'missing', data: { name, browsers: missing.join(', ') } })
    }
    const checkMember = (node) => node.type === 'Identifier' && check(node, node.name, members.get(node.name))

    /** Whether a name stands for the browser's own part. */
    function isBrowsers(node) {
      let scope = context.sourceCode.getScope(node)
      while (scope && !scope.set.get(node.name)?.defs.length) scope = scope.upper
      return node.type === 'Identifier' && !scope
    }
    const checkGlobal = (node) => isBrowsers(node) && check(node, node.name, lacking.get(`api.${node.name}`))

    return {
      NewExpression: ({ callee }) => checkGlobal(callee),
      CallExpression({ callee, arguments: [selector] }) {
        if (callee.type === 'Identifier' && isBrowsers(callee))
          check(callee, callee.name, lacking.get(`api.Window.${callee.name}`))
        if (!/^(closest|matches|querySelector(All)?)$/.test(callee.property?.name)) return
        for (const [, name] of context.sourceCode.getText(selector).matchAll(/:([a-z-]+)/g))
          check(selector, `:${name}`, lacking.get(`css.selectors.${name}`))
      },
      MemberExpression(node) {
        const { object, property, computed } = node
        if (computed || isAsked(node)) return
        const part = isBrowsers(object) ? `${object.name}.${property.name}` : ''
        const own = lacking.get(`api.${part}_static`) ?? lacking.get(`javascript.builtins.${part}`)
        if (own) check(property, part, own)
        else checkMember(property)
      },
      'ObjectPattern > Property': ({ key }) => checkMember(key),
      'CallExpression[callee.property.name="assign"] > ObjectExpression > Property': ({ key }) =>
        checkMember(key),
    }
  },
}
