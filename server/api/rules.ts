import type { Context } from '../context.ts'
import { Refusal, refusals } from './refusal.ts'

/** Decides from the arguments and the caller whether an operation may run, and throws when it may not. */
export type Rule = (args: any, context: Context) => void

export const anyone: Rule = () => {}

export const signedIn: Rule = (_, { user }) => {
  if (!user) throw new Refusal(refusals.unauthorized)
}

export const all =
  (...rules: Rule[]): Rule =>
  (args, context) => {
    for (const rule of rules) rule(args, context)
  }
