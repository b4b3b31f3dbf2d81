import { networkInterfaces } from 'node:os'
import { isPasswordOf } from './accounts/passwords.ts'
import type { Mail, Service } from './context.ts'
import { demoAccounts, demoPassword } from './seed/family.ts'

interface Place {
  url: string
  port: string
  /** Whether other devices reach it. */
  network: boolean
}

/** Tells where the app is, and as whom people can try it. */
export async function welcome({ db }: Service, { url, port, network }: Place) {
  const accounts: [string, string][] = []
  for (const [email, who] of Object.entries(demoAccounts)) {
    const user = db.get`SELECT * FROM users WHERE email = ${email}`
    if (user && (await isPasswordOf(db, user, demoPassword))) accounts.push([email, who])
  }
  const width = Math.max(...accounts.map(([email]) => email.length))
  const lines = [
    `Brisvale is at ${url}`,
    ...(network ? ownAddresses().map((address) => `On a phone in your network: http://${address}:${port}`) : []),
    ...(accounts.length ? ['', `Sign in with the password ${demoPassword} as`] : []),
    ...accounts.map(([email, who]) => `  ${email.padEnd(width)}  ${who}`),
    '',
    'Mails that the service would send appear here. Ctrl+C ends it.',
  ]
  console.log(`\n${lines.map((line) => `  ${line}`.trimEnd()).join('\n')}\n`)
}

/** Bridges to virtual machines, which no phone can see. */
const isVirtual = (name: string) => /^(docker|br-|veth|virbr|vEthernet|vmnet|vboxnet)/.test(name)

const ownAddresses = () =>
  Object.entries(networkInterfaces())
    .filter(([name]) => !isVirtual(name))
    .flatMap(([, addresses]) => addresses ?? [])
    .filter(({ internal, family, address }) => !internal && family === 'IPv4' && !address.startsWith('169.254.'))
    .map(({ address }) => address)

export const showMail = ({ to, subject, text }: Mail) =>
  console.log(`\n  Mail to ${to}: ${subject}\n\n${text.replace(/^/gm, '    ')}\n`)

/** The number that somebody has typed, if there can be such a port. */
export function portNamed(text: string) {
  if (/^\d+$/.test(text) && Number(text) < 65536) return Number(text)
  return giveUp(new Error(`There is no port "${text}". Take a number up to 65535.`))
}

/** Ends the program with what went wrong, and the way out where there is one. */
export function giveUp(
  { code, message }: NodeJS.ErrnoException,
  options: { port?: string; memory?: boolean; app?: string } = {},
): never {
  const command = options.app ? 'npm run dev' : 'npm start'
  const port = Number(options.port) + (options.app ? 10 : 1) // the bundler has the port after the server's
  const next = (memory = options.memory) => `${command} -- --port ${port}${memory ? ' --memory' : ''}`
  let text = message
  if (code === 'EADDRINUSE') text = `Another program uses the port ${options.port}. Take another one:\n\n    ${next()}`
  if (code?.startsWith('ERR_PARSE_ARGS')) {
    text = `${message.split(/[.\n]/)[0]}. There are --port 9090, --network, --memory and --control.`
  }
  if (message === 'Another server is using the same data') {
    text = `Brisvale is running already. End it first, or start one beside it that keeps nothing:\n\n    ${next(true)}`
  }
  if (message === 'The data were written by a newer version of this server') {
    text = `${message}. Return to it, or delete the folder .data to start anew, without what was added.`
  }
  console.error(`\n  ${text}\n`)
  process.exit(1)
}
