import { sleep } from '@/platform/sleep'
import { isRefusal, RequestFailure } from './failures'
import { whileSignedIn } from './session/logout'

/**
 * For what somebody waits for, and what the server does only once: where an answer gets lost, it is asked a second time.
 * What it refuses on purpose fails at once, and so does what was asked by somebody who has signed out.
 */
export const tryTwice = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  ask().catch(async (error) => {
    if (isRefusal(error) || !(error instanceof RequestFailure)) throw error
    await whileSignedIn(sleep(2000))
    return ask()
  })
