import { existsSync } from 'node:fs'
import { join, relative, resolve } from 'node:path'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import oldest from './tools/browsers.json' with { type: 'json' }
import { activityFolders } from './tools/vite/activities.ts'
import { drawingSheets } from './tools/vite/drawings.ts'
import { firstView, heads, stylesFirst } from './tools/vite/head.ts'
import { licences } from './tools/vite/licences.ts'
import { packedTwins } from './tools/vite/packed.ts'
import { pages } from './tools/vite/pages.ts'
import { unpacked } from './tools/vite/unpacked.ts'

const app = resolve(import.meta.dirname, 'app')

/**
 * Left alone, the home view would wait for forty small files. What most pages need comes in one: the
 * part of the library that the host needs too, and what several activities have in common, with its styles.
 */
function codeGroups(pages: number) {
  const sharedByMost = { tags: ['$initial' as const], minShareCount: Math.ceil(pages / 2) }
  return [
    { name: 'vue', test: /[\\/]node_modules[\\/]@?vue[\\/]|plugin-vue:/ },
    {
      name: 'library',
      test: /preload-helper|[\\/]vorla-web[\\/](journal[\\/]|graphics[\\/](icon|wear)|kit[\\/]files|[^\\/]+$)/,
      ...sharedByMost,
    },
    // What any page loads later, the host too, comes without the styles of activities.
    { name: 'later', test: /[\\/]vorla-web[\\/](tour|focus|kit[\\/](shake|camera))\.ts$/ },
    // Small files again: a game for several children would wait for twenty.
    { name: 'activity', test: /[\\/]lib[\\/]vorla-web[\\/]/, ...sharedByMost, minShareCount: 8 },
    {
      name: 'host',
      test: /^(?!.*node_modules).*[\\/](app[\\/](js|css|images)[\\/]|package\.json)|[\\/]i18next/,
      tags: ['$initial' as const],
      minShareCount: 2,
      includeDependenciesRecursively: false,
    },
  ]
}

// The templates that activities are copied from and the page of all widgets are tried like everything else, but
// no child sees them.
export default defineConfig(({ mode }) => {
  const templates = mode !== 'production'
  const entries = [
    'index.html',
    ...(templates ? ['sandbox.html'] : []),
    'inapp.html',
    ...activityFolders(app, templates).map((folder) => `${folder}/index.html`),
  ]
  return {
    root: app,
    base: './',
    publicDir: false,
    plugins: [
      vue(),
      heads(),
      firstView(),
      stylesFirst(),
      pages(app, templates),
      unpacked(app),
      drawingSheets(),
      licences(import.meta.dirname),
      packedTwins(),
    ],
    define: { __VUE_OPTIONS_API__: 'false' }, // every screen has a `setup`
    resolve: { alias: { 'vorla-web': join(app, 'lib/vorla-web') } },
    build: {
      outDir: resolve(import.meta.dirname, mode === 'production' ? 'build/app' : 'build/test'),
      emptyOutDir: true,
      target: Object.entries(oldest).map(([browser, version]) => browser + version),
      // The small pictures of a toolbar come with its style sheet: thirty requests would hold up the first view.
      assetsInlineLimit: (path, content) => path.endsWith('.svg') && content.length < 4096,
      chunkSizeWarningLimit: 2000,
      reportCompressedSize: false,
      modulePreload: { polyfill: false },
      license: { fileName: 'licences/packages.md' },
      rolldownOptions: {
        // Parts of the PDF writer that nothing here uses.
        external: ['canvg', 'dompurify', 'html2canvas'],
        input: entries.map((entry) => join(app, entry)).filter((entry) => existsSync(entry)),
        output: {
          entryFileNames: 'assets/[name]-[hash].js',
          chunkFileNames: 'assets/[name]-[hash].js',
          codeSplitting: { groups: codeGroups(entries.length) },
          assetFileNames: ({ names, originalFileNames }) => {
            const source = originalFileNames[0]
            return !source || names[0]?.endsWith('.css') || source.startsWith('..')
              ? 'assets/[name]-[hash][extname]'
              : relative(app, resolve(app, source))
          },
        },
      },
    },
    worker: { format: 'es' },
    test: {
      root: import.meta.dirname,
      include: ['{app,shell,server,tools}/**/*.test.ts'],
      // Passwords are slow on purpose, entries are large, and the machine may be busy.
      testTimeout: 60_000,
      hookTimeout: 60_000,
    },
  }
})
