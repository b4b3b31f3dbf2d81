import { afterAll } from 'vitest'
import { startServer } from '../server/server.ts'

/** A service for the tests of one file. */
export const server = await startServer({ control: true })
afterAll(() => server.close())

/** Reads from its control interface, or has it change something. */
export async function control(name: string, body?: object): Promise<any> {
  const options = body && { method: 'POST', body: JSON.stringify(body) }
  return (await fetch(`${server.url}/control/${name}`, options)).json()
}

/** The operations that were asked since the last reset, by name. */
export const calls = async (): Promise<string[]> =>
  (await control('operations')).map(({ name }: { name: string }) => name)
