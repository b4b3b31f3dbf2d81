import { createStore } from 'zustand/vanilla'

/** What can be corrected by several people, as it is shown to whoever has to choose. */
export interface SharedFields {
  caption: string
  /** The text of a journal entry. */
  content: string
  location: string
  /** In the ISO form. */
  date: string
  /** Kilograms. */
  weight: number
  /** Centimetres. */
  height: number
  /** The address of a photo or video, empty for none. */
  photo: string
}

/** A question to somebody whose correction would replace what another person has written in the meantime. */
interface WhoseStays {
  /** What stands there now, for each thing that was corrected. */
  others: readonly Partial<SharedFields>[]
  keepOwn: () => void
  takeOthers: () => void
}

export const whoseStays = createStore<WhoseStays | null>(() => null)

/** Nothing is sent before somebody has chosen. Whoever closes the question changes nothing. */
export const askWhoseStays = (question: WhoseStays) => whoseStays.setState(question, true)
