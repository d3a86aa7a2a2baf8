import { defineConfig } from 'oxlint';

/** The rooms of `src` that each one may not use, as ARCHITECTURE.md says; tests look anywhere. */
const above = {
  utils: 'i18n|data|platform|api|stores|components|screens|app',
  i18n: 'data|platform|api|stores|components|screens|app',
  data: 'platform|api|stores|components|screens|app',
  platform: 'api|stores|components|screens|app',
  api: 'stores|components|screens|app',
  stores: 'components|screens|app',
  components: 'api|stores|screens|app',
  screens: 'app',
};

export default defineConfig({
  plugins: ['react', 'typescript', 'unicorn', 'import', 'jest'],
  categories: { correctness: 'error' },
  rules: {
    'react/exhaustive-deps': 'error',
    'typescript/no-floating-promises': [
      'error',
      { allowForKnownSafeCalls: [{ from: 'package', name: 'test', package: 'node:test' }] },
    ],
    'typescript/no-misused-promises': 'error',
    'typescript/no-misused-spread': 'off',
    'react/refs': 'off',
    'unicorn/no-useless-spread': 'off',
  },
  overrides: Object.entries(above).map(([room, rooms]) => ({
    files: [`src/${room}/**`],
    excludeFiles: ['**/*.test.*'],
    rules: { 'no-restricted-imports': ['error', { patterns: [{ regex: `^(\\.\\./)+(${rooms})/` }] }] },
  })),
  ignorePatterns: ['node_modules', 'dist*', 'android', 'ios', 'public', 'shots', 'scripts'],
});
