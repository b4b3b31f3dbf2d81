import { execFileSync } from 'node:child_process'
import { existsSync, readdirSync, statSync, utimesSync } from 'node:fs'
import { paintSamples } from '../server/seed/samples.ts'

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
  const painting = paintSamples() // the server asks for them next
  execFileSync('expo', ['export', '--platform', 'web'], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
  })
  utimesSync(page, started, started)
  await painting
}
