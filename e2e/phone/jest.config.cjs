const preset = require('jest-expo/android/jest-preset')

const [script, [babel, options]] = Object.entries(preset.transform).find(([, how]) => Array.isArray(how))

/** Runs the phone's own files in Node. What only a phone has is replaced in device.ts. */
module.exports = {
  ...preset,
  rootDir: '../..',
  testMatch: ['<rootDir>/e2e/phone/*.test.tsx'],
  testEnvironment: '<rootDir>/e2e/phone/surroundings.cjs',
  cacheDirectory: '<rootDir>/.cache/phone',
  testTimeout: 600_000, // the first time, all of the app is compiled, and a busy machine takes its time
  maxWorkers: 1, // a worker that holds all of the app ends more slowly than Jest waits for it
  moduleNameMapper: {
    ...preset.moduleNameMapper,
    // Animations run in the script here, as in a browser.
    '^\\./initializers$': '<rootDir>/node_modules/react-native-reanimated/src/initializers.ts',
  },
  transform: {
    ...preset.transform,
    [script]: [babel, { ...options, plugins: ['@babel/plugin-transform-dynamic-import'] }],
  },
  transformIgnorePatterns: ['/node_modules/(react-native-reanimated/plugin|react-native-worklets/plugin|@babel|babel)'],
  setupFiles: ['<rootDir>/e2e/phone/callers.ts', ...preset.setupFiles, '<rootDir>/e2e/phone/device.ts'],
}
