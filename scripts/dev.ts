import { spawn } from 'node:child_process'

const api = 'http://localhost:8080'
const children = [
  spawn('node', ['--watch', 'server/index.ts', '--control'], { stdio: 'inherit' }),
  spawn('expo', ['start', '--web'], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_PUBLIC_API_URL: api, EXPO_NO_TYPESCRIPT_SETUP: '1' },
  }),
]

/** The app with hot reload beside the local server; whichever ends takes the other with it. */
for (const child of children) {
  child.once('exit', () => {
    for (const other of children) other.kill()
  })
}
