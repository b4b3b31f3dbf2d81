import { getCallSites } from 'node:util'
import { jest } from '@jest/globals'

/**
 * The preset finds out by the stack which library asks for something of the phone. What it reads the stack with leaves
 * out brackets, and with them the path of a project in a folder such as "Brisvale (1)".
 */
jest.doMock('stacktrace-js', () => ({
  getSync: () => getCallSites(25).map(({ scriptName }) => ({ fileName: scriptName })),
}))
