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
  ['node', 'scripts/check-engine.ts'],
  ['node', 'scripts/build.ts'],
  ['jest', '--config', 'e2e/phone/jest.config.cjs'],
  ['vitest', 'run', ...process.argv.slice(2)],
]

for (const [command = '', ...args] of steps) {
  const { status } = spawnSync(command, args, { stdio: 'inherit' })
  if (!status) continue
  if (command !== 'vitest') console.log(`\n${[command, ...args].join(' ')} found problems\n0 passed, 1 failed`)
  process.exit(1)
}
