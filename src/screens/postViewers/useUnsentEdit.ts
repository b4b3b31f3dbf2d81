import { keepEntry, useCustomSelector } from '@/store'

/**
 * The edited file of a post or an album item for which there is no place yet. It waits there, also when the app is
 * killed, until it is sent again or given up.
 */
export function useUnsentEdit(id: string | undefined, isSaving: boolean, send: (uri: string) => void) {
  const editedFile = useCustomSelector((state) => state.unsavedEntries.edit?.[id ?? ''])
  return {
    /** It is shown in the place of the present one. */
    editedFile,
    retryReplacement: editedFile && !isSaving ? () => send(editedFile) : undefined,
    forgetReplacement: () => id && keepEntry('edit', id),
  }
}
