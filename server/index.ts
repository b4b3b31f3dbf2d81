/*
 * Starts the app from the command line: reads the options, starts the server, fills an empty
 * database with the sample family and prints a welcome. These steps run in order, because seeding
 * and welcome need the running server. Further samples follow in the background, and a signal
 * closes the server before the process ends.
 */
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { tellOfSampleFilms } from './seed/films.ts'
import { seeds } from './seed/index.ts'
import { makeStudioSamples, paintSamples, samplesFolder } from './seed/samples.ts'
import { startServer } from './server.ts'
import { step } from './step.ts'
import { giveUp, portNamed, showMail, welcome } from './terminal.ts'

function readOptions() {
  try {
    return parseArgs({
      options: {
        port: { type: 'string', default: '8080' },
        network: { type: 'boolean', default: false },
        memory: { type: 'boolean', default: false },
        control: { type: 'boolean', default: false },
        /** Where somebody develops the app: `npm run dev` names it. */
        app: { type: 'string' },
      },
    }).values
  } catch (error) {
    return giveUp(error as Error)
  }
}

const options = readOptions()
const port = portNamed(options.port)
const root = join(import.meta.dirname, '..')

if (!existsSync(samplesFolder)) {
  await step('Painting the pictures of the sample family', paintSamples()).catch(giveUp)
}
const server = await startServer({
  port,
  network: options.network,
  folder: options.memory ? undefined : join(root, '.data'),
  app: options.app ?? join(root, 'dist'),
  control: options.control,
  onMail: showMail,
}).catch((error) => giveUp(error, options))

/**
 * A database that holds any user is left as it is, so a restart does not seed twice.
 */
const isNew = !server.service.db.get`SELECT 1 FROM users`
if (isNew) await seeds.family(server.service)

await welcome(server.service, {
  url: options.app ?? server.url,
  port: new URL(server.url).port,
  network: options.network,
})

// Whatever one request has brought about and nobody has caught: the others go on.
process.on('uncaughtException', console.error)

// Not awaited, so the server answers meanwhile. A step that fails skips those after it and is only
// logged.
paintSamples('phone')
  .then(makeStudioSamples)
  .then(() => tellOfSampleFilms(server.service))
  .catch(console.error)

for (const signal of ['SIGINT', 'SIGTERM']) {
  // With `once`, a second signal of the same kind meets no handler and ends the process at once.
  process.once(signal, async () => {
    await server.close()
    process.exit()
  })
}
