import { dirname, relative, resolve } from 'node:path'

/** Who may import whom: each area of the tree, and the areas it may reach besides itself. */
const reaches = {
  library: [],
  host: ['library'],
  activity: ['library'],
  shell: ['data'],
  server: ['data'],
  tools: ['data', 'shell', 'server'],
  test: ['library', 'host', 'data', 'shell', 'server', 'tools', 'activity'],
}

const root = resolve(import.meta.dirname, '../..')

/** The area of a file: one activity is an area of its own. */
function areaOf(path) {
  const name = relative(root, path).replaceAll('\\', '/')
  const activity = /^app\/activities\/(?:ActivityTemplate\/)?[^/]+/.exec(name)
  if (activity) return { kind: 'activity', folder: activity[0] }
  if (name.startsWith('app/lib/')) return { kind: 'library', folder: 'app/lib' }
  if (name.startsWith('app/')) return { kind: 'host', folder: 'app' }
  const folder = name.split('/')[0]
  return folder in reaches ? { kind: folder, folder } : null
}

/** Keeps every activity, the host, the library and the programs behind their own doors. */
export const borders = {
  meta: { type: 'problem', schema: [], messages: { border: '{{from}} may not import {{to}}: {{path}}' } },
  create(context) {
    // Tests reach what they need to compare with.
    const from = /\.test\.ts$/.test(context.filename) ? null : areaOf(context.filename)
    function check(node) {
      const path = node.source?.value
      if (!from || typeof path !== 'string') return
      const target = path.startsWith('vorla-web/')
        ? resolve(root, 'app/lib', path)
        : path.startsWith('.')
          ? resolve(dirname(context.filename), path)
          : null
      const to = target && areaOf(target)
      if (!to || to.folder === from.folder) return
      // The programs share plain data and types with the pages, never code that runs in a window.
      const plain =
        node.importKind === 'type' ||
        path.endsWith('.json') ||
        /\/(colors|desktop|languages|skeleton|solids)(\.ts)?$/.test(path)
      if (reaches[from.kind].includes(to.kind) || (plain && reaches[from.kind].includes('data'))) return
      context.report({ node, messageId: 'border', data: { from: from.folder, to: to.folder, path } })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}
