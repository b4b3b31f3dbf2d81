/*
 * Makes sure that a browser can be found, then runs code generation, type checks, linting, the
 * project's own checks, the build and two test runners one after the other. The first step that
 * ends with a non-zero status, after a retry where one is allowed, stops the run with exit code 1.
 * Arguments of this script go to vitest alone.
 */
import { spawnSync } from 'node:child_process'
import { findBrowser } from '../e2e/browser.ts'
import { giveUp } from '../server/terminal.ts'

await findBrowser().catch(giveUp) // or the journeys would fail at the very end

const steps = [
  ['graphql-codegen'],
  ['tsc'],
  ['biome', 'check', '--error-on-warnings'],
  ['node', 'scripts/check-imports.ts'],
  ['node', 'scripts/check-worklets.ts'],
  ['node', 'scripts/build.ts'],
  ['node', 'scripts/check-engine.ts'],
  ['jest', '--config', 'e2e/phone/jest.config.cjs'],
  ['vitest', 'run', ...process.argv.slice(2)],
]

const run = (command: string, args: string[]) => spawnSync(command, args, { stdio: 'inherit' }).status

for (const [command = '', ...args] of steps) {
  let status = run(command, args)
  // The status of the second attempt replaces that of the first, so a pass there lets the
  // remaining steps run.
  if (status && command === 'jest' && process.env.CI) {
    console.log('\nThe phone journeys needed a second attempt') // as those in the browser may
    status = run(command, args)
  }
  if (!status) continue
  if (command !== 'vitest') console.log(`\n${[command, ...args].join(' ')} found problems\n0 passed, 1 failed`)
  process.exit(1)
}
