import { keepEntry, store, useCustomSelector } from '@/store'

const textOf = (name: string) => store.getState().unsavedEntries.text?.[name] ?? ''
const keep = (name: string, text: string) => keepEntry('text', name, text || undefined)

/**
 * A text that is there again when the screen or the app was closed before it was sent. It lives in the store alone, so
 * that an answer empties the field also when the screen has been left, or opened again, since.
 */
export function useKeptText(name: string) {
  const text = useCustomSelector((state) => state.unsavedEntries.text?.[name] ?? '')

  return {
    text,
    setText: (text: string) => keep(name, text),

    /** Lets go of a text that has turned out to be sent, if the field still reads so. */
    dropSent(sent: string) {
      if (textOf(name).trim() === sent) keep(name, '')
    },

    /** To be called as the text is sent. What it gives takes the answer: what was sent goes, what was typed since stays. */
    beginSending() {
      const sent = textOf(name)
      let isUntouched = true
      const stop = store.subscribe(() => {
        isUntouched &&= textOf(name).startsWith(sent)
      })
      return (isSent: boolean) => {
        stop()
        if (isSent && isUntouched) keep(name, textOf(name).slice(sent.length).trimStart())
      }
    },
  }
}
