import { type SaveResult, saveResultOf } from '@/api/failures'
import { requestFailedPopUp } from '@/bridge/popUps'

/** Tells the person no more than that a save did not work, and its editor how it has ended. */
export function sayThatItFailed(answer: unknown): { result: SaveResult } {
  requestFailedPopUp()
  return { result: saveResultOf(answer) }
}
