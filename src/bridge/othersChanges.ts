import { createStore } from 'zustand/vanilla'
import type { Corrections, SharedEditor, UnsavedEntries } from '@/store'
import { requestFailedPopUp } from './popUps'

type Whole<Union> = (Union extends unknown ? (each: Union) => void : never) extends (whole: infer All) => void
  ? All
  : never

/** What several people can correct, in whichever editor. Keywords are merged. */
export type SharedFields = Omit<Whole<UnsavedEntries[SharedEditor]>, 'tags' | keyof Corrections>

/** A question to somebody whose correction would replace what another person has written in the meantime. */
interface WhoseStays {
  /** Whether they are still where they have saved it: it is asked nowhere else. */
  isThere: () => boolean
  /** What stands there now, for each thing that was corrected. */
  others: readonly Partial<SharedFields>[]
  keepOwn: () => void
  takeOthers: () => void
}

export const whoseStays = createStore<WhoseStays | null>(() => null)

/**
 * Nothing is sent before somebody has chosen. Whoever closes the question changes nothing, and whoever has left hears that
 * it is not saved.
 */
export const askWhoseStays = (question: WhoseStays) =>
  question.isThere() ? whoseStays.setState(question, true) : requestFailedPopUp()
