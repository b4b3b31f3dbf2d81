import type { Context } from '../context.ts'
import type { News } from '../events.ts'

type Told<T extends keyof News, Args, Result> = (news: News[T], args: Args, context: Context) => Result

/** A subscription: what the caller is told of a topic from now on, until they sign out. */
export const listen = <T extends keyof News, Args>(
  topic: T,
  isWanted: Told<T, Args, boolean>,
  show: Told<T, Args, any> = (news) => news,
) => ({
  subscribe: (_: unknown, args: Args, context: Context) =>
    context.events.subscribe(
      context.user.uid,
      topic,
      (news) => !!context.sessions.userOf(context.session) && isWanted(news, args, context),
    ),
  resolve: show,
})
