/** What greets a new user on the Timeline. */
export const FirstRun = () => null
