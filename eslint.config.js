import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import typescript from 'typescript-eslint'
import { borders } from './tools/lint/borders.js'
import { browsers } from './tools/lint/browsers.js'

export default typescript.config(
  { ignores: ['build', 'node_modules', 'test-results', 'playwright-report'] },
  js.configs.recommended,
  typescript.configs.recommended,
  vue.configs['flat/recommended'],
  prettier,
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: typescript.parser } },
  },
  {
    plugins: { tembrolin: { rules: { borders, browsers } } },
    rules: {
      'tembrolin/borders': 'error',
      // TypeScript knows better which names exist.
      'no-undef': 'off',
      // Playwright reads the pattern to learn which fixtures a journey uses.
      'no-empty-pattern': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
    },
  },
  {
    files: ['app/**'],
    ignores: ['**/*.test.ts', '**/journey.ts'],
    rules: { 'tembrolin/browsers': 'error' },
  },
)
