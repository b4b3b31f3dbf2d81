import type { Context } from '../context.ts'
import type { Resolver, Resolvers, SubscriptionResolver } from '../generated.ts'
import type { Operation } from './operations.ts'
import { ERROR_MESSAGE, Refusal } from './refusal.ts'

/** Decides from the arguments and the caller whether an operation may run, and throws when it may not. */
export type Rule<Args = unknown> = (args: Args, context: Context) => void

type Answers = Required<
  NonNullable<Resolvers['Query']> & NonNullable<Resolvers['Mutation']> & NonNullable<Resolvers['Subscription']>
>

/** What an operation is asked with, as the schema has it. */
type ArgsOf<Name extends Operation> =
  Answers[Name] extends Resolver<any, any, any, infer Args>
    ? Args
    : Answers[Name] extends SubscriptionResolver<any, any, any, any, infer Args>
      ? Args
      : never

/** A rule for each operation, which reads no argument that the operation does not have. */
export type Rights = { [Name in Operation]: Rule<ArgsOf<Name>> }

export const anyone: Rule = () => {}

export const signedIn: Rule = (_, { user }) => {
  if (!user) throw new Refusal(ERROR_MESSAGE.UNAUTHORIZED)
}

/** Nobody listens in the name of somebody else. */
export const isCaller: Rule<{ userUid: string }> = (args, context) => {
  signedIn(args, context)
  if (args.userUid !== context.user.uid) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
}

export const both =
  <First, Second>(first: Rule<First>, second: Rule<Second>): Rule<First & Second> =>
  (args, context) => {
    first(args, context)
    second(args, context)
  }
