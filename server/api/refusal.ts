import { GraphQLError } from 'graphql'

/** The texts by which the app tells refusals apart. */
export { ERROR_MESSAGE, GenerateVideoErrors, INTERNAL_ERROR } from '../../src/store/errorMessages.ts'

/** An answer the service gives on purpose. Its text reaches the app as it stands; any other error stays here. */
export class Refusal extends GraphQLError {}
