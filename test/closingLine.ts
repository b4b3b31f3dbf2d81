/*
 * Counts the results once a run has ended, names the tests that needed a second attempt, and
 * prints the totals.
 */
import type { Reporter, TestModule } from 'vitest/node'

/** Ends the run with one line that anybody can read. */
export default class ClosingLine implements Reporter {
  onTestRunEnd(modules: readonly TestModule[], errors: readonly unknown[]) {
    const tests = modules.flatMap((module) => [...module.children.allTests()])
    const passed = tests.filter((test) => test.result().state === 'passed').length
    // A module that fails before it has any tests would be missing from their count, so it adds
    // one failure.
    const broken = modules.filter((module) => module.state() === 'failed' && !module.children.size).length
    const failed = tests.filter((test) => test.result().state === 'failed').length + broken + errors.length
    for (const test of tests) if (test.diagnostic()?.flaky) console.log(`Only at the second attempt: ${test.fullName}`)
    process.on('exit', () => console.log(`${passed} passed, ${failed} failed`))
  }
}
