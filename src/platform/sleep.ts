/** Resolves after so many milliseconds; without any, once what is under way has ended. */
export const sleep = (milliseconds = 0) => new Promise<undefined>((resolve) => setTimeout(resolve, milliseconds))
