import { execFile } from 'node:child_process'
import { cpSync, existsSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs'
import { promisify } from 'node:util'
import { paintSamples, samplesFolder } from '../server/seed/samples.ts'
import { step } from '../server/step.ts'
import { giveUp } from '../server/terminal.ts'

const sources = ['src', 'public', 'app.config.ts', 'metro.config.cjs', 'babel.config.cjs', 'package-lock.json']
const page = 'dist/index.html'

const files = sources.flatMap((source) =>
  statSync(source).isDirectory()
    ? [source, ...readdirSync(source, { recursive: true }).map((file) => `${source}/${file}`)]
    : [source],
)
const newest = Math.max(...files.map((file) => statSync(file).mtimeMs))

if (!existsSync(page) || statSync(page).mtimeMs < newest) {
  const started = new Date()
  const isPainted = existsSync(samplesFolder)
  const painting = paintSamples() // the server asks for them next
  painting.catch(() => {}) // it is told once the app is built
  const exported = '.expo/exported' // becomes the app once it is whole: a build can fail, or be stopped
  const bundling = promisify(execFile)('expo', ['export', '--platform', 'web', '--output-dir', exported], {
    maxBuffer: Number.POSITIVE_INFINITY,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
  })
  const what = existsSync(page) ? 'Building the app' : 'Building the app, which takes a minute or two the first time'
  await step(what, bundling).catch(({ stdout, stderr, message }) => {
    console.error(`\n${stderr.trim() || stdout || message}\n\n  The app could not be built.\n`)
    process.exit(1)
  })
  keepFormerParts(exported)
  rmSync('dist', { recursive: true, force: true })
  renameSync(exported, 'dist')
  utimesSync(page, started, started)
  if (!isPainted) await step('Painting the pictures of the sample family', painting).catch(giveUp)
}

/**
 * A tab that is open goes on with the version it has begun with, and still asks for parts of it. Their names change with
 * their content, so that those of several versions can lie side by side.
 */
function keepFormerParts(exported: string) {
  const aWeekAgo = Date.now() - 7 * 24 * 3600 * 1000
  const isInUse = (path: string) => statSync(path).isDirectory() || statSync(path).mtimeMs > aWeekAgo
  for (const folder of ['_expo', 'assets']) {
    if (!existsSync(`dist/${folder}`)) continue
    cpSync(`dist/${folder}`, `${exported}/${folder}`, {
      recursive: true,
      force: false,
      preserveTimestamps: true,
      filter: isInUse,
    })
  }
}
