/** Keeps the next answer to an operation on its way until the work is done. */
export async function whileOnItsWay<T>(operation: string, ask: () => Promise<T>, work: () => unknown): Promise<T> {
  const send = globalThis.fetch
  const answered = Promise.withResolvers<void>()
  const released = Promise.withResolvers<void>()
  const name = new RegExp(`\\b${operation}\\b`)
  globalThis.fetch = async (address, options) => {
    const answer = await send(address, options)
    if (name.test(String(options?.body))) {
      globalThis.fetch = send
      answered.resolve()
      await released.promise
    }
    return answer
  }
  const result = ask()
  await answered.promise
  await work()
  released.resolve()
  return result
}
