import { sleep } from '@/platform/sleep'
import { isRefusal, RequestFailure } from './failures'
import { whileSignedIn } from './session/logout'

/**
 * Asks the server a second time where its answer gets lost. That is for what somebody waits for, and what it does once
 * however often it is asked. A refusal fails at once, and so does what was asked by somebody who has signed out.
 */
export const tryTwice = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  ask().catch(async (error) => {
    if (isRefusal(error) || !(error instanceof RequestFailure)) throw error
    await whileSignedIn(sleep(2000))
    return ask()
  })
