import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { demoAccounts, demoPassword } from './seed/family.ts'
import { tellOfSampleFilms } from './seed/films.ts'
import { seeds } from './seed/index.ts'
import { makeStudioSamples, paintSamples } from './seed/samples.ts'
import { startServer } from './server.ts'

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    network: { type: 'boolean', default: false },
    memory: { type: 'boolean', default: false },
    control: { type: 'boolean', default: false },
  },
})

await paintSamples()
const root = join(import.meta.dirname, '..')
const server = await startServer({
  port: Number(values.port),
  network: values.network,
  folder: values.memory ? undefined : join(root, '.data'),
  app: join(root, 'dist'),
  control: values.control,
  onMail: ({ to, subject, text }) => console.log(`\n  Mail to ${to}: ${subject}\n\n${text.replace(/^/gm, '    ')}\n`),
}).catch((error) => {
  console.error(`\n  ${error.message}\n`)
  process.exit(1)
})

const isNew = !server.service.db.get`SELECT 1 FROM users`
if (isNew) await seeds.family(server.service)

console.log(`
  Brisvale is at ${server.url}

  Sign in as ${demoAccounts.join(', ')}
  with the password ${demoPassword}
`)

// Whatever one request has brought about and nobody has caught: the others go on.
process.on('uncaughtException', console.error)

paintSamples('phone')
  .then(makeStudioSamples)
  .then(() => tellOfSampleFilms(server.service))
  .catch(console.error)

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.once(signal, async () => {
    await server.close()
    process.exit()
  })
}
