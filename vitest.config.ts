import { defineConfig } from 'vitest/config'

/** The one that the packages share. */
const graphql = { find: /^graphql$/, replacement: 'graphql/index.js' }

export default defineConfig({
  test: {
    reporters: ['default', './test/closingLine.ts'],
    globalSetup: './test/samples.ts',
    projects: [
      {
        resolve: {
          alias: [
            { find: /^@\//, replacement: `${import.meta.dirname}/src/` },
            { find: /^react-native$/, replacement: 'react-native-web' },
            graphql,
          ],
          extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
        },
        define: { __DEV__: 'false' },
        test: {
          name: 'app and server',
          testTimeout: 60_000, // films are made smaller, and not every machine is quick
          hookTimeout: 60_000,
          include: ['src/**/*.test.{ts,tsx}', 'server/**/*.test.ts'],
          setupFiles: ['test/browser.ts', 'test/patience.ts'],
          expect: { poll: { timeout: 15_000 } },
          server: { deps: { inline: [/react-native/, /expo/, /@react-navigation/, /@gorhom/] } },
        },
      },
      {
        resolve: { alias: [graphql] },
        test: {
          name: 'journeys',
          globalSetup: 'e2e/browser.ts',
          include: ['e2e/**/*.test.ts'],
          testTimeout: 300_000, // a busy machine takes its time
          expect: { poll: { timeout: 15_000 } },
          hookTimeout: 120_000,
          retry: process.env.CI ? 1 : 0, // the report ends with the journeys that needed it
          maxWorkers: 4,
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
})
