import { type ChildProcess, spawn } from 'node:child_process'
import { connect } from 'node:net'
import { createInterface } from 'node:readline'
import { parseArgs } from 'node:util'
import { openDataFolder } from '../server/data/dataFolder.ts'
import { step } from '../server/step.ts'
import { giveUp, portNamed } from '../server/terminal.ts'

/** Serves the app with hot reload, beside the local server. Whichever ends takes the other with it. */
const { values } = parseArgs({
  options: { port: { type: 'string', default: '8080' }, memory: { type: 'boolean', default: false } },
  strict: false,
})
const port = portNamed(String(values.port))
const memory = Boolean(values.memory)
const command = { port: String(port), memory, app: 'here' }

const isTaken = (wanted: number) =>
  new Promise<boolean>((resolve) => {
    const line = connect(wanted, 'localhost', () => {
      line.destroy()
      resolve(true)
    }).once('error', () => resolve(false))
  })

// The server finds both out as well, but would then wait for a change of its files.
try {
  if (!memory) openDataFolder('.data').db.close()
} catch (error) {
  giveUp(error as Error, command)
}
if (await isTaken(port)) giveUp(Object.assign(new Error(), { code: 'EADDRINUSE' }), command)

let bundlerPort = 8081
while (bundlerPort === port || (await isTaken(bundlerPort))) bundlerPort++

const children: ChildProcess[] = []
function endAll() {
  for (const child of children) child.kill()
}
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, endAll)

function begin(command: string, args: string[], options: Parameters<typeof spawn>[2]) {
  const child = spawn(command, args, options).once('exit', endAll)
  children.push(child)
  return child
}

/** What it says at its start is about phones, and of interest only if it fails. */
function startBundler() {
  const bundler = begin('expo', ['start', '--port', String(bundlerPort)], {
    stdio: ['ignore', 'pipe', 'pipe'],
    env: {
      ...process.env,
      EXPO_PUBLIC_API_URL: `http://localhost:${port}`,
      EXPO_NO_TYPESCRIPT_SETUP: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_OFFLINE: '1',
      ...(process.stdout.isTTY && { FORCE_COLOR: '1' }),
    },
  })
  const before: string[] = []
  let isReady = false
  return new Promise<void>((resolve) => {
    for (const input of [bundler.stdout, bundler.stderr]) {
      if (!input) continue
      createInterface({ input }).on('line', (line) => {
        // One line for each part of the app would push the accounts to sign in with, and the mails, out of sight.
        if (isReady) return /DevTools|Bundled (?!.*src\/app\/index)/.test(line) || console.log(line)
        before.push(line)
        isReady = line.includes('Logs for your project will appear below')
        if (isReady) resolve()
      })
    }
    bundler.once('exit', () => {
      if (isReady) return
      console.error(`\n${before.join('\n')}`)
      process.exit(1)
    })
  })
}

await step('Starting the bundler', startBundler())
console.log('  At the first start, the page stays empty for a minute or two: the app is being built.')
const app = `http://localhost:${bundlerPort}`
// Whole folders: Node loses sight of a single file that is replaced, and knows nothing of schemas and tables.
const watched = ['server', 'src/store', 'src/localization'].map((folder) => `--watch-path=${folder}`)
const options = ['--control', '--port', String(port), '--app', app, ...(memory ? ['--memory'] : [])]
begin('node', ['--watch', ...watched, '--watch-preserve-output', 'server/index.ts', ...options], { stdio: 'inherit' })
