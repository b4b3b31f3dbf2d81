import { sleep } from '@/platform/sleep'
import { isRefusal } from './failures'

/**
 * For what somebody waits for, and what the server does only once: where an answer gets lost, it is asked a second time.
 * What it refuses on purpose fails at once.
 */
export const tryTwice = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  ask().catch(async (error) => {
    if (isRefusal(error)) throw error
    await sleep(2000)
    return ask()
  })
