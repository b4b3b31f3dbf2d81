import { knownFailure, type SaveResult, saveResultOf } from '@/api/failures'
import { requestFailedPopUp, storageFullPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE, type ErrorText } from '@/store'
import { usualReactions } from '../updates'

const reactions: Partial<Record<ErrorText, (timelineId?: string) => unknown>> = {
  ...usualReactions,
  [ERROR_MESSAGE.STORAGE_FULL]: (timelineId) => storageFullPopUp({ timelineIds: timelineId ? [timelineId] : [] }),
}

/**
 * Tells the person why something about a card of this Timeline was not saved, and gives whether it was refused. Nobody is
 * led away from what they have put together.
 */
export function explainRefusal(error: unknown, timelineId?: string): SaveResult {
  const text = knownFailure(error, Object.keys(reactions) as ErrorText[])
  const react = (text && reactions[text]) ?? requestFailedPopUp
  react(timelineId)
  return saveResultOf(text ?? error)
}
