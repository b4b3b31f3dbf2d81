import { expect, vi } from 'vitest'

/** The service acts, and the connection goes with its answer until the person has given up waiting. */
export async function loseAnswer(operation: string, save: () => Promise<unknown>) {
  const send = fetch
  let isLost = false
  const connection = vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    if (!isLost) {
      const answer = await send(address, options)
      isLost = String(options?.body).includes(`${operation}(`)
      if (!isLost) return answer
    }
    throw new TypeError('Failed to fetch')
  })
  await save()
  connection.mockRestore()
  expect(isLost).toBe(true)
}
