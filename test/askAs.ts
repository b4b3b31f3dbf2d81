import { graphql } from 'graphql'
import { createSchema } from '../server/api/schema.ts'
import type { Service } from '../server/context.ts'
import type { Row } from '../server/data/database.ts'

/** Asks a service as one of its users, without the way over the network. Gives the answer, or the text of a refusal. */
export function createAsk(service: Service) {
  const schema = createSchema()
  return async (user: Row | undefined, source: string, variableValues = {}, session?: string) => {
    const contextValue = { ...service, user, session, origin: '', ownOrigin: '', timeZone: 'UTC' }
    const { data, errors } = await graphql({ schema, source, variableValues, contextValue })
    return errors?.[0]?.message ?? Object.values(data ?? {})[0]
  }
}
