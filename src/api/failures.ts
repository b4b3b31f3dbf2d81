import { ERROR_MESSAGE, type ErrorText, GenerateVideoErrors, INTERNAL_ERROR } from '@/store'

/** A request that failed, with the status of its answer if that was none of success. */
export class RequestFailure extends Error {
  readonly status?: number

  constructor(message: string, status?: number) {
    super(message)
    this.status = status
  }
}

export const statusOf = (error: unknown) => (error instanceof RequestFailure ? error.status : undefined)

export const messageOf = (error: unknown) => (error instanceof Error ? error.message : String(error))

/** The first of the texts that the failure carries, in the order given, or `undefined` for an unexpected one. */
export function knownFailure<T extends ErrorText>(error: unknown, texts: readonly T[]): T | undefined {
  const message = messageOf(error).toLowerCase()
  return texts.find((text) => message.includes(text.toLowerCase()))
}

const errorTexts: readonly unknown[] = [...Object.values(ERROR_MESSAGE), ...Object.values(GenerateVideoErrors)]

/** Whether a workflow's result is one of the known failures instead of data. */
export const isErrorText = (result: unknown): result is ErrorText => errorTexts.includes(result)

/** How workflows answer that something did not work. */
type Failure = ErrorText | Error | { error: unknown } | false | null | undefined | ''

type Goods<Answer> = Exclude<Answer, Failure | ReturnType<VoidFunction>>

/**
 * Whether a workflow's answer is that it did not work, in any of the forms in which they say so. This can't be asked, and
 * does not compile, where nothing is the good answer.
 */
export function hasFailed<const Answer>(
  answer: Answer,
  ..._: [Goods<Answer>] extends [never] ? [ask: 'answer === false'] : []
): answer is Extract<Answer, Failure> {
  if (!answer || answer instanceof Error || isErrorText(answer)) return true
  return typeof answer === 'object' && 'error' in answer && !!answer.error
}

/** Whether the server may have acted all the same: its answer did not come. */
export const isUnanswered = (error: unknown) => messageOf(error) === ERROR_MESSAGE.NETWORK_FAILED

/**
 * Whether the server has said "no" on purpose. Only then is a password wrong, a session over or an invitation of no use:
 * an answer that did not come, and a failure inside the server, say nothing about them.
 */
export const isRefusal = (error: unknown) =>
  error instanceof RequestFailure &&
  !isUnanswered(error) &&
  !messageOf(error).includes(INTERNAL_ERROR) &&
  (error.status ?? 0) < 500

/** How a save has ended. After a refusal nothing helps but to change something elsewhere, such as to make room. */
export type SaveResult = 'saved' | 'refused' | 'failed'

/** Tells how a save has ended by what its workflow has answered. */
export function saveResultOf(answer: unknown): SaveResult {
  const cause = typeof answer === 'object' && answer && 'error' in answer ? answer.error : answer
  if (isRefusal(cause) || (isErrorText(cause) && !isUnanswered(cause))) return 'refused'
  return hasFailed(answer) ? 'failed' : 'saved'
}
